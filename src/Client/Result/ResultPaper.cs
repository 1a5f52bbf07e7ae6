namespace Rosette.Client.Result;

/// <summary>A paper under the winner, as high as its lines.</summary>
internal class ResultPaper() : Sprite("panel")
{
    public Column Content
    {
        set
        {
            value.Arrange();
            Size = new(304, value.Height + 22);
            Add(value);
        }
    }
}
