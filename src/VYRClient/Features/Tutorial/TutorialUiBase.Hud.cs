using Engine;

namespace VYRClient;

public abstract partial class TutorialUiBase
{
    /// <summary>A tutorial that a new level opens leaves them on the screen.</summary>
    static readonly Type[] Celebrations = [typeof(WidgetLevelUp), typeof(PopupLevelupState)];

    /// <summary>A lesson begins with a living hero, once questions are answered and lines are ended, and never between a press and its release: the click would be lost.</summary>
    /// <param name="isInWindow">it is about the window that is open</param>
    public static bool MustWait(bool isInWindow) => GameManager.IsTyping || IsQuestionShown || Input.Touches.Count > 0 || !isInWindow && !UIManager.Instance.IsGameInFront
        || ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsDead();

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
