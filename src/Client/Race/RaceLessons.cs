namespace Rosette.Client.Racing;

/// <summary>Tells a new player what has come up in a race and what helps: each thing once, in the turn in which it matters.</summary>
internal sealed class RaceLessons(Race race, RaceHud hud) : Node
{
    /// <summary>Who has dragged so often in a row without a combo may not know what makes one.</summary>
    private const int MostEmptyDrags = 3;

    private int emptyDrags;

    /// <summary>Who has just opened the round with a blow. Not every opening takes stamina.</summary>
    private RaceHorseParam? striker;

    /// <summary>What was told last in this race, by its name in the texts.</summary>
    public string? Latest { get; private set; }

    /// <summary>The rules have played a move.</summary>
    public void Follow(Move move, IReadOnlyList<Beat> beats)
    {
        bool isStruck = move is Move.StartBattle && beats.Any(static beat => beat.Event is TeamHit { Damage: > 0 });
        striker = isStruck ? race.Enemies.FirstStrikers.FirstOrDefault() : null;

        if (move is Move.Drag)
            emptyDrags = beats.Any(static beat => beat.Event is ComboCleared) ? 0 : emptyDrags + 1;
        else if (move is Move.UseSkill)
            SaveData.NoteHeardOf("Skills");
        else if (move is Move.ChangeTarget)
            SaveData.NoteHeardOf("Aim");
    }

    /// <summary>One thing at a time. What rivals have done is more urgent than what the player could do.</summary>
    public void TellOfNews()
    {
        // A finger that is down already may open a horse's window. The words would lie over that, so they wait for the next rest.
        if (App.Current.Touches.Now != null)
            return;
        if (News().FirstOrDefault(static news => !SaveData.HasHeardOf(news.Name)) is not { Name: not null } next)
            return;

        SaveData.NoteHeardOf(Latest = next.Name);
        Run(Tell(next.Name, next.Thing, TextManager.Format($"ingame/lessons/{next.Name}", next.Who)));
    }

    private async Routine Tell(string name, Node thing, string words) => SaveData.NoteHeardOf(name, await hud.Introduce(thing, words));

    /// <summary>Their names, what the arrow points at, and what the words name: a horse, or how many blocks.</summary>
    private IEnumerable<(string Name, Node Thing, string Who)> News()
    {
        Node topBlock = hud.Board.GetPiece(new(Board.Center.X, Board.Height - 1));
        if (emptyDrags >= MostEmptyDrags)
            yield return ("Combos", topBlock, $"{race.GetPuzzleMatchCount()}");
        if (race.Board.ExistsDarkness)
            yield return ("Darkness", topBlock, "");
        if (race.IsPoisonHarmful && Board.Cells.Where(IsPoison).ToArray() is [.., var poison])
            yield return ("Poison", hud.Board.GetPiece(poison), "");
        if (race.Team.Horses.FirstOrDefault(static horse => horse.IsBind) is { } bound)
            yield return ("Bind", hud.Team[bound.Index], bound.Data.Master.Name);
        if (FindTrick() is { } icon)
            yield return ("Lock", icon, "");
        if (striker != null)
            yield return ("FirstStrike", hud.Enemies[striker.Index], striker.Name);
        if (SkillUse.FindReady(race).FirstOrDefault() is { } ready)
            yield return ("Skills", hud.Team[ready.Index], ready.Data.Master.Name);
        if (race.Enemies.Target is { } target && !StrikesNext(target) && race.Enemies.Standing.FirstOrDefault(StrikesNext) is { } next)
            yield return ("Aim", hud.Enemies[next.Index], next.Name);
    }

    private static bool StrikesNext(RaceHorseParam rival) => rival is { AttackCount: 1, IsBind: false };

    private bool IsPoison(Cell cell) => race.Board[cell] == PieceColor.Poison && !race.Board.IsDark(cell);

    /// <summary>The icon of a rival's running skill, above the team or at the rival's gauge.</summary>
    private PuzzleSkillIcon? FindTrick() =>
        hud.TeamIcons.Icons
            .Concat(race.Enemies.Standing.SelectMany(rival => hud.Enemies[rival.Index].SkillBoard.Icons))
            .FirstOrDefault(icon => race.Skills.Find(icon.Condition.Category)?.Enemy != null);
}
