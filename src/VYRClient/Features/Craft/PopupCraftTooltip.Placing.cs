using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

// Places the tooltip's columns side by side within the screen.
public partial class PopupCraftTooltip
{
    const float Gap = 8, HeadAndFoot = 116, TopRoom = 100, FixedHeight = 0.4f, FadePerSecond = 5;

    /// <summary>Right limit of fixed tooltips, in UI units from the screen's centre.</summary>
    const float BesideBags = 184;

    Coroutine? coAdjustPostion;

    /// <summary>Places the tooltip when it opens, and again when the window is resized.</summary>
    Action? _placeAgain;

    static Vector2 WindowSize => new(Screen.Width, Screen.Height);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Screen.Resized += PlaceAgain;
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        Screen.Resized -= PlaceAgain;
    }

    void PlaceAgain() => _placeAgain?.Invoke();

    void StartAdjustPosition(Vector2 pointer, int marginX, int marginY, bool closesOnTouch, FixedPositionTootip rule)
    {
        SetVisible("obj_close", closesOnTouch);
        var touch = pointer / WindowSize; // a fraction, because the window's size can change
        // Places the tooltip now, and again whenever the window is resized.
        _placeAgain = () =>
        {
            StopCoroutine(coAdjustPostion);
            coAdjustPostion = StartCoroutine(AdjustPosition(touch, new Vector2(marginX, marginY), rule));
        };
        _placeAgain();
    }

    /// <param name="touch">pointer position as a fraction of the window's size</param>
    IEnumerator AdjustPosition(Vector2 touch, Vector2 margin, FixedPositionTootip rule)
    {
        yield return null; // the filled columns get their sizes in this frame
        Place((touch - new Vector2(0.5f)) * WindowSize / UIRoot.PixelsPerUnit, margin, rule);
        for (var alpha = 0.1f; alpha < 1; alpha += FadePerSecond * Clock.Delta)
        {
            SetWidgetAlpha("obj_columns", alpha);
            yield return null;
        }
        SetWidgetAlpha("obj_columns", 1);
    }

    /// <summary>Places the tooltip on the screen. All positions are relative to the screen's centre.</summary>
    void Place(Vector2 touch, Vector2 margin, FixedPositionTootip rule)
    {
        var shown = Enumerable.Range(1, Columns).Where(n => GetVisible($"obj_body{n}")).ToList();
        if (shown.Count == 0)
            return;
        var width = GetUIEventObjectMust<Widget>("spr_bg1").Width;
        var tallest = shown.Max(FitHeightToText);
        var size = new Vector2(shown.Count * (width + Gap) - Gap, tallest);
        var half = UIRoot.VisibleSize / 2;
        // Preferred centre for the rules that ignore the pointer.
        var fixedCenter = new Vector2(margin.X, FixedHeight * half.Y - margin.Y);
        var corner = rule switch
        {
            // beside the pointer, towards the middle of the screen
            FixedPositionTootip.DynamicLeftRight => touch with { X = touch.X > 0 ? touch.X - margin.X - size.X : touch.X + margin.X },
            // above and right of the pointer, then moved by the margin
            FixedPositionTootip.None => new Vector2(Math.Min(touch.X, half.X - size.X) + margin.X, Math.Min(touch.Y + size.Y, half.Y - TopRoom) - margin.Y),
            // around the fixed center, but left of the inventory
            _ => new Vector2(Math.Min(fixedCenter.X - size.X / 2, BesideBags - size.X), fixedCenter.Y + size.Y / 2),
        };
        var min = new Vector2(-half.X, size.Y - half.Y);
        var max = new Vector2(half.X - size.X, half.Y);
        corner = Vector2.Max(Vector2.Min(corner, max), min);
        foreach (var (i, n) in shown.Index())
            SetLocalPosition($"obj_body{n}", corner.X + width / 2 + i * (width + Gap), corner.Y, 0);
    }

    /// <summary>Resizes a column's background to fit its text, and returns its height.</summary>
    float FitHeightToText(int n)
    {
        var table = GetUIEventObjectMust<Table>($"tbl_chat{n}");
        var background = GetUIEventObjectMust<Widget>($"spr_bg{n}");
        table.Reposition();
        background.Height = HeadAndFoot + table.Size.Y;
        return background.Height;
    }
}
