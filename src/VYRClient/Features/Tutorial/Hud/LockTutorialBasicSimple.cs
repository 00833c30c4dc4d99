using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Tutorial that points out the button for automatic play. Closing the tutorial may open attendance popups.</summary>
public class LockTutorialBasicSimple : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_ACTION_BTN_BOTTOM, "btn_autoplay");
        StartCoroutine(CloseOnAttackKey());
    }

    protected override void OnClose() => WebEventManager.instance.CheckAndShowAllAttendanceAutoPopups();

    /// <summary>Closes the tutorial when the player presses the attack key, because the tutorial's text says to press it.</summary>
    IEnumerator CloseOnAttackKey()
    {
        // Ignores the key at first. Otherwise, a player who is already attacking would close the tutorial unread.
        yield return Waiters.Seconds(1);
        while (!Input.WentDown(Key.E))
            yield return null;
        Close();
    }
}
