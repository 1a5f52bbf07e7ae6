namespace Rosette.Client.Startup;

/// <summary>The confirmation page of the registration: the chosen team with its name and stats.</summary>
public sealed class RegisterConfirm : Node
{
    private readonly Label titleText;
    private readonly TeamStage stage;

    public RegisterConfirm(Action confirmed, Action declined) => Add(
        stage = new TeamStage { At = new(160, -250) },
        titleText = new Label(Styles.Title.OnCloth()) { At = new(160, -82), MaxWidth = 290 },
        new Label(TextManager.GetText("register/confirmMessage"), Styles.Value.OnCloth()) { At = new(160, -476) },
        new Button("register/other", "button-cream") { At = new(82, -517), Size = new(124, 44), Tapped = declined },
        new Button("register/move", "button-turf") { At = new(226, -517), Size = new(150, 48), Tapped = confirmed });

    public void SetDatas(StarterSet set)
    {
        titleText.Text = set.Name;
        stage.Show([.. set.HorseCardIds.Select(UserDataManager.CreateHorseDataFromCardId)]);
    }
}
