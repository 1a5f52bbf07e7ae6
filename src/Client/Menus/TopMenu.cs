using System.Reflection;

namespace Rosette.Client.Menus;

/// <summary>Makes a screen the top menu of a type. The main menu finds it by this mark, and so names no feature.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TopMenuAttribute(MenuType type) : Attribute
{
    private static readonly Dictionary<MenuType, Type> Screens = typeof(TopMenuAttribute).Assembly.GetExportedTypes()
        .Where(static screen => screen.IsSubclassOf(typeof(MenuBase)) && TypeOf(screen) != MenuType.None)
        .ToDictionary(TypeOf);

    public MenuType Type => type;

    internal static MenuType TypeOf(Type screen) => screen.GetCustomAttribute<TopMenuAttribute>()?.Type ?? MenuType.None;

    internal static MenuBase Create(MenuType type) => (MenuBase)Activator.CreateInstance(Screens[type])!;
}

/// <summary>A top menu that needs something from the server before it can be shown.</summary>
public abstract class TopMenu : MenuBase
{
    /// <summary>Runs while the menu before it is still shown. False if it has failed: the player stays there.</summary>
    protected internal virtual Routine<bool>? Fetch() => null;
}

/// <summary>A top menu that can be opened at several places.</summary>
public abstract class TopMenu<TDestination> : TopMenu
{
    /// <summary>Where the menu was last asked to open. Set before <see cref="TopMenu.Fetch"/> and <see cref="MenuBase.In"/>.</summary>
    public TDestination? Destination { get; set; }
}
