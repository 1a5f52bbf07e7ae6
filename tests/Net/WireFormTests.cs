/*
 * Checks how WireForm turns a request object into named texts and back. A private Sample record
 * gathers the kinds of value to be carried, and the refusal test reads real request types from
 * incomplete or oversized input.
 */
using System.Text.Json.Serialization;

namespace Rosette.Tests;

public sealed class WireFormTests
{
    [Fact]
    public void Parameters_travel_as_plain_texts_and_come_back_the_same()
    {
        // The long is beyond the range of int, the name holds the form separators & and =, one
        // array is empty, and GetTitleNo stays null, which leaves its key out of the form below.
        var sent = new Sample(3, 100_000_000_000_001, 2.5, true, "Tom & Jerry = 1", [7, 8], [], new() { [3] = [100_001, -1] });

        Dictionary<string, string> form = new(WireForm.Write(sent));

        Assert.Equal(
            new()
            {
                ["race_id"] = "3",
                ["helper_id"] = "100000000000001",
                ["ave_combo_num"] = "2.5",
                ["is_fixed_race"] = "1",
                ["name"] = "Tom & Jerry = 1",
                ["horse_ids"] = "7,8",
                ["harness_ids"] = "",
                ["team_list[3]"] = "100001,-1",
            },
            form);
        Assert.Equivalent(sent, WireForm.Read(typeof(Sample), form), strict: true);
    }

    [Fact]
    public void What_is_missing_or_no_number_is_refused()
    {
        Assert.Throws<FormatException>(() => WireForm.Read(typeof(OpenPlayDataRequest), new Dictionary<string, string>()));
        // 99999999999 is all digits but exceeds the int maximum of 2147483647; it must end in
        // FormatException, not in OverflowException or a wrapped value.
        Assert.Throws<FormatException>(() =>
            WireForm.Read(typeof(OpenPlayDataRequest), new Dictionary<string, string> { ["open_flg"] = "99999999999" }));
        Assert.Throws<FormatException>(() =>
            WireForm.Read(typeof(TutorialEndRequest), new Dictionary<string, string> { ["type"] = "99999999999" }));
    }

    /// <summary>
    /// Names are written in lower case with underscores, RaceId as race_id, unless JsonPropertyName
    /// gives another, as for Average.
    /// </summary>
    private sealed record Sample(
        int RaceId,
        long HelperId,
        [property: JsonPropertyName("ave_combo_num")] double Average,
        bool IsFixedRace,
        string Name,
        int[] HorseIds,
        int[] HarnessIds,
        Dictionary<int, long[]> TeamList,
        int? GetTitleNo = null);
}
