using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>The horses of a team together on a podium, the leader in front with its aura.</summary>
public sealed class TeamPodium : Node
{
    // From the front edge to above the leader's ears, which rise a little as it breathes.
    private const float HorseHeight = HorseFigureSprite.Tallest + 20;
    private const float PodiumWidth = 380;
    private const float AuraZoom = 0.78f;

    // Small horses have the same ground to themselves as larger ones.
    private const float LeastSpread = 0.62f;

    // By place: the sideways position, how far back it stands and how large it is beside the leader.
    private static readonly (float X, float Back, float Zoom)[] Stands =
        [(0, 14, 1), (-82, 26, 0.74f), (78, 26, 0.74f), (-134, 34, 0.62f), (134, 34, 0.62f)];

    /// <param name="room">The height above the node, which stands at the front edge of the podium.</param>
    public TeamPodium(IReadOnlyList<NwDataUserHorse?> horses, float room)
    {
        float zoom = room / HorseHeight;
        float spread = MathF.Max(zoom, LeastSpread);
        Preload(App.Current.Pictures["podium"].Texture);
        Add(new Sprite("podium") { Y = 14 * zoom, Size = new(PodiumWidth * spread, 84 * zoom) });

        // The aura stays behind all horses, or it would hide the leader's neighbours. Its feathers reach higher than any ears.
        var aura = new HorseEffect();
        Stand(aura, place: 0, scale: AuraZoom);

        // Over an empty team stand the shapes of another one: somebody may still come.
        bool isAwaited = horses.All(static horse => horse == null);
        if (isAwaited)
            horses = UserDataManager.GetSelectTeamHorses(teamId: 1);
        for (int place = horses.Count - 1; place >= 0; place--)
        {
            if (horses[place]?.Master is not { } card)
                continue;

            var figure = new HorseFigureSprite { IsAmongOthers = true };
            if (isAwaited)
                figure.Shade((float)place / horses.Count);
            figure.SetData(card, place == 0 && !isAwaited ? () => aura.ChangeEffect(card) : null);
            Stand(figure, place);
        }

        void Stand(Node node, int place, float scale = 1)
        {
            (float x, float back, float size) = Stands[place];
            node.Zoom = zoom * size * scale;
            node.At = new(x * spread, back * zoom - HorseFigureSprite.Ground * node.Zoom);

            // On the left they look to the left: their heads would be behind whoever stands before them.
            if (x < 0)
                node.Scale.X = -node.Scale.X;
            Add(node);
        }
    }
}
