namespace Rosette.Client;

/// <summary>A screen that only says that something is on its way.</summary>
public sealed class LoadingManageBase : MenuBase
{
    private readonly LoadingSign sign = new();

    public LoadingManageBase() => Add(sign);

    public override void In()
    {
        sign.Show(black: false);
        base.In();
    }
}
