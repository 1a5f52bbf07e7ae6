namespace Rosette.Client.Result;

/// <summary>A paper under the winner, as high as its lines.</summary>
internal class ResultPaper() : Sprite("panel")
{
    /// <summary>How much further down good news stands, so that it covers a heading whole.</summary>
    public virtual float NewsDrop => 0;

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
