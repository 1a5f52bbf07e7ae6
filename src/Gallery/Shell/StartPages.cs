namespace Rosette.Gallery;

public static class StartPages
{
    [Gallery("Start/Title", Frames = [20, 45, 70, 85, 100, 130, 150, 230])]
    public static Node Title() => new TitleLogic();
}
