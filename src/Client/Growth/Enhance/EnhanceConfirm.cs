using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// A horse, five slots for its materials, and what they will bring. The three lists of materials and the result are its
/// sub-screens; the lists all fill the same slots.
/// </summary>
public sealed class EnhanceConfirm : MenuBase
{
    private const float ButtonHeight = 44;
    private const float WidestGap = 8;
    private const float ViewGap = 3;
    private const float LowestView = 60;

    private readonly EnhanceBoard board;
    private readonly Node view = new();
    private readonly SelectedMaterialItemsView slots;
    private readonly Label costName = new(Styles.Fine.In(Colors.Quiet)) { At = new(38, 10), Anchor = Anchor.Right, MaxWidth = 66 };
    private readonly Label cost = new(Styles.Name) { At = new(38, -6), Anchor = Anchor.Right, MaxWidth = 66 };
    private readonly Node actions = new();
    private NwDataUserHorse chosen = new();

    public EnhanceConfirm()
    {
        Preload("cards", "words");
        AddButton = new("farm/enhance/addButton", "button-claret") { X = -107, Size = new(90, ButtonHeight), Tapped = ChooseMaterials };
        ActionButton = new("farm/enhance/actionButton") { X = 100, Size = new(104, ButtonHeight), Tapped = () => PayOrRepeat(Enhance) };
        actions.Add(
            AddButton,
            new Sprite("row") { X = -7, Size = new(102, ButtonHeight - 2) },
            new Sprite("coin") { X = -41, Size = new(20) },
            costName,
            cost,
            ActionButton);
        Add(
            view,
            board = new EnhanceBoard { CardTapped = ShowDetail },
            slots = new SelectedMaterialItemsView(ChooseMaterials, ShowDetail),
            actions,
            new LayoutAdjuster(Place));
    }

    /// <summary>The events that count. A lesson shows the plain numbers.</summary>
    public static IEnumerable<NwDataLimitedEvent> Events =>
        TutorialManager.IsExecutingTutorialType() ? [] : NwCmdBasicInfo.Known!.RunningEvents();

    public Button AddButton { get; }

    public Button ActionButton { get; }

    /// <summary>The horse that grows. It is looked up, because the account copy may have been reloaded.</summary>
    public NwDataUserHorse Horse => UserDataManager.GetHorse(chosen.HorseId) ?? chosen;

    public SelectedMaterialItems Materials { get; } = new();

    /// <summary>What the materials that are picked now would bring.</summary>
    public Enhancement Preview => new(Horse, Materials, Events);

    /// <summary>What the lists of materials show on their footer.</summary>
    public (string Cost, string Exp) CostAndExp
    {
        get
        {
            Enhancement preview = Preview;
            string cost = preview.IsMoreThanEnough ? "farm/enhance/costAtLimitFormat" : "farm/enhance/costFormat";
            return (TextManager.Format(cost, preview.Cost), TextManager.Format("farm/enhance/expFormat", preview.Exp));
        }
    }

    public void SetBaseHorse(NwDataUserHorse horse)
    {
        chosen = horse;
        Materials.Clear();
    }

    public override void In()
    {
        Redraw();
        Place();
        base.In();
    }

    protected override void Redraw()
    {
        Materials.Keep((material, count) => material is MasterHarnessData piece
            ? UserDataManager.GetHarnessCount(piece.Id) > 0 && !Horse.ExistsSameIDHarness(piece)
            : UserDataManager.CanSpare((NwDataUserHorse)material, count));
        UpdateText();
    }

    /// <summary>Shows a list of materials, and remembers it for the next time.</summary>
    public void OpenTab(EnhanceSelectType tab)
    {
        SaveData.EnhanceSelectType = tab;
        Run(tab switch
        {
            EnhanceSelectType.NormalHorse => Open<EnhanceMaterialSelect>(),
            EnhanceSelectType.Harness => Open<EnhanceHarnessSelect>(),
            _ => Open<EnhancePowerupSelect>(),
        });
    }

    private async Routine Open<T>() where T : MenuBase, new() => await (Shown == null ? Enter<T>() : Switch<T>());

    private void ChooseMaterials() => OpenTab(SaveData.EnhanceSelectType);

    private void ShowDetail(NwDataUserHorse horse) => Run(MenuHorseDetail.Show(horse));

    /// <summary>Shows what the slots would bring and cost, and whether the player can go on.</summary>
    public void UpdateText()
    {
        Enhancement preview = Preview;
        board.ShowPreview(Horse, preview);

        // A lesson says itself what matters, and its arrow needs the room.
        slots.Show(Materials, Horse, preview, givesHints: !TutorialManager.IsExecutingTutorialType());
        costName.Text = TextManager.Format("farm/enhance/cost", Horse.Level);
        cost.Text = $"{preview.Cost:N0}";
        cost.Color = CanPay(preview) ? Colors.Ink : Colors.Claret;
        if (WhyClosed(preview) is { } why)
            ActionButton.Close(why);
        else
            ActionButton.Enabled = true;
    }

    private static bool CanPay(Enhancement preview) =>
        TutorialManager.IsExecutingTutorialType() || UserDataManager.GetMoney() >= preview.Cost;

    private string? WhyClosed(Enhancement preview) =>
        Materials.Count == 0 ? TextManager.GetText("farm/enhance/closed/noTeachers")
        : !preview.IsWorthwhile ? TextManager.GetText("farm/enhance/closed/noGain")
        : !CanPay(preview) ? WhyTooDear(preview)
        : null;

    /// <summary>Missions whose rewards wait may pay for it, above all for the first piece of harness.</summary>
    private static string WhyTooDear(Enhancement preview) => TextManager.Format(
        NwCmdBasicInfo.Known!.AchievedMissionNum > 0 ? "farm/enhance/closed/moneyWaits" : "farm/enhance/closed/money",
        preview.Cost,
        UserDataManager.GetMoney());

    private async Routine Enhance()
    {
        NwDataUserHorse before = Horse.Clone();
        Enhancement preview = Preview;
        if (await EnhanceHarnessCautionWindow.AskOutfit(before, Materials.Harnesses) is not { } outfit)
            return;

        var command = NetworkManager.GetCmd<NwCmdHorseEnhance>();
        bool isLesson = TutorialManager.IsExecutingTutorialType();
        Payment price = command.ExecCmd(before.HorseId, Materials, preview.Cost, outfit);
        if (!isLesson && await Pay(price, slots.SayReplyIsLost) != NetworkError.NoError)
        {
            Redraw();
            return;
        }

        NwDataHorseEnhance reply = isLesson ? Rehearse(preview) : command.GetData();
        IReadOnlyList<object> spent = Materials.Things;
        Materials.Clear();
        if (SaveData.SkipEffectAnimation && !isLesson)
            await ShowResult();
        else
            await new EnhanceEffect(before.Master, spent.Select(SelectedMaterialItemsView.CardOf), reply.Grade).Play(ShowResult);

        async Routine ShowResult() => await Enter<EnhanceExp>(result => result.SetData(before, reply, preview.ExpAt(reply.Grade)));
    }

    /// <summary>What the server would answer to a plain success. A lesson asks nothing and costs nothing.</summary>
    private static NwDataHorseEnhance Rehearse(Enhancement preview) =>
        new(UserDataManager.GetMoney(), IsGreat: false, IsSuperGreat: false, preview.Result(), 0, 0);

    private void Place()
    {
        float gap = Math.Min(WidestGap, (Area.Height - board.Height - slots.Height - ButtonHeight) / 4);
        actions.At = new(Area.Middle.X, Area.Bottom + gap + ButtonHeight / 2);
        slots.At = new(Area.Middle.X, actions.Y + ButtonHeight / 2 + gap + slots.Height / 2);
        board.At = new(Area.Middle.X, slots.Y + (slots.Height + board.Height) / 2 + ViewGap);

        // Only a high screen has room for the horse above its board.
        float floor = board.Y + board.Height / 2 + ViewGap, room = Area.Top - ViewGap - floor;
        view.Clear();
        view.At = new(Area.Middle.X, floor + room / 2);
        if (room > LowestView)
            view.Add(new TrainingView(Horse.Master, room));
    }
}
