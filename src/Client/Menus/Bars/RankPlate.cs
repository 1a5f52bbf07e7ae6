namespace Rosette.Client.Menus;

/// <summary>A player's rank on the rosette of their highest title.</summary>
public sealed class RankPlate : Sprite
{
    // By the title's plate number, from 1. The second and third title share a rosette.
    private static readonly int[] Rosettes = [0, 1, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13];

    private readonly Label number = new(Styles.Name.OnCloth()) { Y = 1, MaxWidth = 26 };

    public RankPlate() : base("rank-plate/0")
    {
        Size = new(40, 40);
        Preload(Picture!.Texture);
        Add(number);
    }

    public void Show(int rank, int plateNo)
    {
        Show("rank-plate", Rosettes[Math.Clamp(plateNo, 1, Rosettes.Length) - 1]);
        number.Text = $"{rank}";
    }
}
