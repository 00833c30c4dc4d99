using Engine;

namespace VYRClient;

public abstract partial class TutorialUiBase
{
    /// <summary>A tutorial that a new level opens leaves them on the screen.</summary>
    static readonly Type[] Celebrations = [typeof(WidgetLevelUp), typeof(PopupLevelupState)];

    /// <summary>The way back to life, also for whoever falls just before a tutorial opens.</summary>
    static readonly Type WayBack = typeof(PopupHudRestart);

    /// <summary>The scene's marker follows a part of the map, if that is open.</summary>
    protected void FollowOnMap(int scene, Func<WindowMap, SceneObject?> find)
    {
        HideMarker(scene);
        if (UIManager.Find<WindowMap>() is { } map)
            FollowWhenFound(scene, Seldom, () => find(map));
    }

    public void CloseWidgetMenu()
    {
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.OnBtnClose();
    }
}
