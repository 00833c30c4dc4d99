using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Describes a myth weapon's skill, beside its icon, until the next click or key.</summary>
public class PopupMythSkillIconTooltip : UIPopup3, IEachFrame
{
    const float Margin = 20;

    /// <summary>Whether the weapon already has its random skill. Without a skill, the tooltip stays hidden.</summary>
    bool _showTooptip;

    /// <summary>Frame in which the tooltip was shown.</summary>
    int _shownInFrame;

    /// <summary>Shows the tooltip beside an icon. The tooltip stays hidden if the weapon has no skill yet.</summary>
    public static void ShowAt(SceneObject icon, int groupId, ItemMythOpt? opt)
    {
        var tooltip = UIManager.Find<PopupMythSkillIconTooltip>() is { } known
            ? known
            : UIManager.Instance.CreateUI<PopupMythSkillIconTooltip>()!;
        tooltip.SetData(groupId, opt);
        tooltip.Show(); // hides itself at once if the weapon has no skill yet
        tooltip.SetReposition(icon);
    }

    public void SetData(int groupId, ItemMythOpt? opt)
    {
        _showTooptip = opt is not null;
        SetLine("lbl_mythtooltip1", ItemUtil.GetMythGradeItemTooltipMain(groupId, opt));
        SetLine("lbl_mythtooltip2", ItemUtil.GetMythGradeItemTooltipSub(groupId, opt));
    }

    /// <summary>Places the tooltip to the lower right of an object, and keeps it on the screen.</summary>
    public void SetReposition(SceneObject obj)
    {
        var plate = GetUIEventObjectMust<Widget>("spr_bg1");
        var camera = UICamera.Current!;
        var size = new Vector2(plate.Width, plate.Height);
        var root = plate.Transform.Parent!;
        var icon = root.InversePoint(obj.Transform.Position);
        var screenCorner = root.InversePoint(camera.ViewportToWorldPoint(new Vector2(1, 0))); // lower right
        var left = Math.Min(icon.X, screenCorner.X - size.X);
        var top = Math.Max(icon.Y, screenCorner.Y + size.Y);
        plate.Transform.LocalPosition = new Vector3(left + size.X / 2, top - size.Y / 2, 0);
    }

    public override void Refresh()
    {
        _shownInFrame = Clock.FrameCount; // the click of this frame must not close the tooltip
        FitToText();
        if (!_showTooptip)
            Hide(); // the weapon has no skill yet
    }

    void IEachFrame.EachFrame()
    {
        if (Input.AnyKey && Clock.FrameCount != _shownInFrame)
            Hide();
    }

    void FitToText()
    {
        var plate = GetUIEventObjectMust<Widget>("spr_bg1");
        var table = GetUIEventObjectMust<Table>("tbl_mythtooltip");
        table.Reposition();
        var height = table.Size.Y + 2 * Margin;
        table.Transform.LocalPosition += new Vector3(0, (height - plate.Height) / 2, 0);
        plate.Height = height;
    }

    void SetLine(string key, string text)
    {
        SetLabel(key, text.TrimStart('\n'));
        SetVisible(key, text.Length > 0);
    }
}
