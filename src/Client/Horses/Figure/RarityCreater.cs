namespace Rosette.Client.Horses;

/// <summary>A centred row of stars.</summary>
public class RarityCreater : Node
{
    private const int MostStars = 8;
    private const float Pitch = 15.5f;

    /// <param name="slots">How many stars there are in all; those that are not lit are dim.</param>
    public void Set(int lit, int slots = 0)
    {
        Clear();
        int count = Math.Min(MostStars, Math.Max(lit, slots));
        Size = new(count * Pitch, Pitch);
        for (int i = 0; i < count; i++)
            Add(new Sprite(i < lit ? "star" : "star-empty") { X = Extent.Left + (i + 0.5f) * Pitch });
    }
}

/// <summary>The stars of a horse, and dim ones for those that evolution can still bring.</summary>
public sealed class HomeStars : RarityCreater
{
    public void SetHomeRarity(MasterHorseData card) => Set(card.Rarity, MasterDataManager.Instance.GetMaxRarity(card));
}
