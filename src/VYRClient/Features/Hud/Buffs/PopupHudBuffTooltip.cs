using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A tooltip at the touched point, with the description and duration of a status effect.</summary>
public class PopupHudBuffTooltip : UIPopup3
{
    const float TopMargin = 100, FadeSeconds = 0.18f;

    /// <param name="statusEffectId">the effect's id in the table</param>
    /// <param name="ranking">true to keep the tooltip on the screen, false to place it exactly at the touch</param>
    /// <param name="mythOptValut1">value to insert into the effect's description; 0 if there is none</param>
    public static void ShowInfo(int statusEffectId, bool ranking, int mythOptValut1)
    {
        if (UIManager.Open<PopupHudBuffTooltip>() is not { } tooltip)
            return;
        tooltip.ShowRow(DataManager.Instance.GetStatusEffect(statusEffectId), mythOptValut1);
        tooltip.PlaceAtTouch(keepOnScreen: ranking);
        // Makes the tooltip transparent first, so that it can fade in.
        tooltip.HideByAlpha(true);
        TweenAlpha.Begin(tooltip.Object, FadeSeconds, 1);
    }

    [PublicAPI] public void ReleaseUI() => Hide();

    /// <summary>Moves the tooltip only up or down, to the height of <paramref name="position"/>.</summary>
    [PublicAPI] public void SetPosition(Vector3 position) => Transform.Position = Transform.Position with { Y = position.Y };

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_bg" or "obj_close"))
            Hide();
    }

    static string DurationText(int milliseconds) => milliseconds == -1 ? "-" : TimeText.Units(TimeSpan.FromMilliseconds(milliseconds));

    void ShowRow(StatusEffect? row, int optionValue)
    {
        SetLabel("lbl_name", Localization.Get(row?.desc));
        var option = row?.effectOptionDesc;
        if (option is null || optionValue == 0)
            SetLabel("lbl_option", Localization.Get(option));
        else
            SetLabel("lbl_option", Localization.Format(option, optionValue));
        SetLabel("lbl_cooltime", row is null ? "" : DurationText(row.duration));
        SetVisible("spr_iconBuff", row is { isBuff: true });
        SetVisible("spr_iconDebuff", row is { isBuff: false });
    }

    /// <summary>Puts the tooltip's lower left corner at the touched point, or as near as <paramref name="keepOnScreen"/> allows.</summary>
    void PlaceAtTouch(bool keepOnScreen)
    {
        var plate = GetUIEventObjectMust<Widget>("btn_bg");
        var size = new Vector2(plate.Width, plate.Height);
        var touch = Transform.InversePoint(UIEvents.LastWorldPoint);
        var corner = new Vector2(touch.X, touch.Y);
        if (keepOnScreen)
            corner = Vector2.Min(corner, UIRoot.VisibleSize / 2 - size - new Vector2(0, TopMargin));
        GetUIEventObjectMust<Transform>("obj_body").LocalPosition = new Vector3(corner + size / 2, 0);
    }
}
