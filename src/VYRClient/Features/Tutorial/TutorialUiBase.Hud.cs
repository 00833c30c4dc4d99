using Engine;

namespace VYRClient;

public abstract partial class TutorialUiBase
{
    const float LongestWaitForNews = 8;

    /// <summary>A tutorial that a new level opens leaves them on the screen.</summary>
    static readonly Type[] Celebrations = [typeof(WidgetLevelUp), typeof(PopupLevelupState)];

    /// <summary>Rewards, new levels, the offer to wear something and other news that a tutorial would dim.</summary>
    static bool IsNewsShown => UIManager.Shown<WidgetBattleResultInfo>() is { HasLines: true } || AlarmPopupManager.instance.IsAlarmActive()
        || UIManager.Instance.GetUIList().Exists(static ui => ui is PopupLevelupState && ui.Object.ActiveInHierarchy);

    /// <summary>A tutorial begins with a living hero, once questions are answered and the news have been read, and never between a press and its release: the click would be lost.</summary>
    /// <param name="waited">the seconds since it was due: in a long fight the news never end</param>
    public static bool MustWait(float waited) => ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsDead() || IsQuestionShown
        || waited < LongestWaitForNews && (IsNewsShown || Input.Touches.Count > 0);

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
