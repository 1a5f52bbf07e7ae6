namespace Rosette.Client;

/// <summary>A screen that only shows the loading sign.</summary>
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
