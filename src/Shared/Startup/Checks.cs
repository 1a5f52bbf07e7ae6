using System.Security.Cryptography;
using System.Text;

namespace Rosette.Shared;

/// <summary>
/// Checksums by which the server notices a corrupted request. They protect nothing: their keys can be read right here,
/// so the server never grants anything for a digest alone.
/// </summary>
public static class Checks
{
    private const string RaceResultKey = "first-past-post!";
    private const string RankingPageKey = "ribbons-and-laurel";

    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Goes with a race result. The average is the very text that the request carries.</summary>
    public static string RaceResult(int userId, int comboNum, string averageCombo, int clearTurnNum) =>
        Md5($"{userId}_{comboNum}_{averageCombo}_{clearTurnNum}_{RaceResultKey}");

    /// <summary>Goes with the address of a ranking page.</summary>
    public static string RankingPage(string aliasCd) => Md5(aliasCd + RankingPageKey);
}
