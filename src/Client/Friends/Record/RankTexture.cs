namespace Rosette.Client.Friends;

/// <summary>A mark that shows one of the numbered frames of a picture, at first a random one.</summary>
public sealed class RankTexture : Sprite
{
    private readonly Picture[] marks;
    private int index;

    public RankTexture(string name)
    {
        marks = App.Current.Pictures.Frames(name);
        ChangeHonorTexture(App.Current.Random.Next(marks.Length));
    }

    /// <summary>Steps to the next frame, and from the last to the first.</summary>
    public void ChangeTexture() => ChangeHonorTexture((index + 1) % marks.Length);

    public void ChangeHonorTexture(int rank)
    {
        index = Math.Clamp(rank, 0, marks.Length - 1);
        Picture = marks[index];
    }
}
