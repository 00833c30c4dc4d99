/*
 * Shows a guild's name and introduction in a tooltip at the pointer. The public ShowInfo overloads
 * end in the private one, which opens the popup, fills both labels and starts the coroutine that
 * places the tooltip and fades it in. The text must be set before the position, because the
 * placement reads the background height that SetMainText has computed.
 */
using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A guild's name and introduction beside the pointer.</summary>
public class PopupGuildTooltip : UIPopup2
{
    const float TopMargin = 100, HeadAndFoot = 88, FadePerSecond = 5;

    Label mainLabel = null!;
    Coroutine? coAdjustPostion;

    public static void ShowInfo(stUIGuild guild) => ShowInfo(guild.guildName, guild.introduce);

    /// <summary>
    /// A null guild opens nothing, so callers may pass on a failed lookup.
    /// </summary>
    public static void ShowInfo(Guild? guild)
    {
        if (guild is not null)
            ShowInfo(guild.name, guild.introduce);
    }

    /// <summary>Appends a text, and resizes the background to fit.</summary>
    public void SetMainText(string text)
    {
        mainLabel.Text += text;
        // The background and the widget that closes the popup stay equally high: a label of 60
        // gives 88 + 60 = 148.
        foreach (var key in (string[])["spr_bg", "obj_close"])
            GetUIEventObjectMust<Widget>(key).Height = HeadAndFoot + mainLabel.Height;
    }

    public void StartAdjustPosition(int marginX, int marginY)
    {
        // An earlier run must end first, or two coroutines would set the alpha in turn.
        HudUtil.Stop(ref coAdjustPostion);
        coAdjustPostion = StartCoroutine(PlaceAndFadeIn());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "obj_close")
            Hide();
    }

    protected override void OnInit() => mainLabel = GetUIEventObjectMust<Label>("lbl_msg");

    static void ShowInfo(string? name, string? introduce)
    {
        var tooltip = UIManager.Open<PopupGuildTooltip>();
        if (tooltip == null)
            return;
        // The introduction is escaped before the colour tag is put around it, so that the tag
        // still acts as markup.
        var text = string.IsNullOrEmpty(introduce) ? Localization.Get("UI_Guild_JoinGuild_ect4") : Markup.Escape(TextParser.PreventColorMessage(introduce));
        tooltip.SetLabel("lbl_name", name);
        tooltip.mainLabel.Text = ""; // SetMainText appends
        tooltip.SetMainText($"[8B7B7B]{text}[-]");
        tooltip.StartAdjustPosition(marginX: 0, marginY: 0);
    }

    IEnumerator PlaceAndFadeIn()
    {
        var root = GetComponent<Widget>()!;
        root.Alpha = 0;
        yield return null; // the fade begins in the next frame
        PositionToMousePos();
        // Takes about 0.9 / 5 = 0.18 seconds. The loop ends without showing full opacity, so the
        // last line sets exactly 1.
        for (var alpha = 0.1f; alpha < 1; alpha += FadePerSecond * Clock.Delta)
        {
            root.Alpha = alpha;
            yield return null;
        }
        root.Alpha = 1;
    }

    /// <summary>Places the tooltip's lower left corner at the pointer, but within the screen.</summary>
    void PositionToMousePos()
    {
        var plate = GetUIEventObjectMust<Widget>("spr_bg");
        var size = new Vector2(plate.Width, plate.Height);
        var pointer = Transform.InversePoint(UIEvents.LastWorldPoint);
        // Min works per axis. On a 1280 x 720 area with a 300 x 200 plate the corner is at most
        // (340, 60), so a pointer at (500, 0) gives (340, 0).
        var corner = Vector2.Min(new Vector2(pointer.X, pointer.Y), UIRoot.VisibleSize / 2 - size - new Vector2(0, TopMargin));
        // Converts the lower left corner to obj_body's origin, the middle of the tooltip's upper edge.
        GetUIEventObjectMust<Transform>("obj_body").LocalPosition = new Vector3(corner + new Vector2(size.X / 2, size.Y), 0);
    }
}
