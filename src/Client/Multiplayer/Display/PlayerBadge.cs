namespace Rosette.Client.Multiplayer;

/// <summary>"1P", "2P" or "3P" in that player's colour. Players are counted from 0 in the order of the lobby, the host first.</summary>
public sealed class PlayerBadge(int player) : Sprite($"player-number/{player}")
{
    /// <summary>The players' colours as they are written on paper.</summary>
    public static readonly IReadOnlyList<Color> Inks = [Colors.Claret, Colors.Link, Colors.TurfDeep];
}
