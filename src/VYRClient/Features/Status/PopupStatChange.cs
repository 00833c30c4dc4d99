using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells for a moment how damage and defence have changed.</summary>
public class PopupStatChange : UIPopup3
{
    public readonly record struct stStatChange(string AttributeName, string AttributeValue, string DiffValue, bool isUp, bool isDown);

    const int MAX_LINE = 2, OpenSound = 70454;
    const float CLOSE_TIME = 2, SecondsBetweenLooks = 0.1f;

    /// <summary>In shares of the screen's height; the stick and the skills lie at its sides.</summary>
    const float Gap = 0.002f, Sides = 0.3f;

    static readonly List<Rect> Windows = [];

    static int beforeDmg = -1, beforeDef = -1;

    Routine? _closing;

    public static void SetBeforeStat() => (beforeDmg, beforeDef) = Measure();

    public static PopupStatChange? ShowAfterStat()
    {
        var popup = UIManager.Open<PopupStatChange>();
        if (popup == null)
            return null;
        popup.SetBox();
        popup.PlayOpenSound(true);
        return popup;
    }

    public void Close()
    {
        _closing?.Stop();
        beforeDmg = beforeDef = -1;
        Hide();
    }

    protected override void OnInit() => (IsCanBackBtn, IsPlayOpenSound, openSoundId) = (false, false, OpenSound);

    static (int Damage, int Defence) Measure()
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return (-1, -1);
        var ai = own.GetCharacterAi();
        return (ai.SimulDmg(), ai.CalcDef(eCreatureType.None));
    }

    void SetBox()
    {
        var (damage, defence) = Measure();
        stStatChange[] lines = [.. Line("UIDamage", beforeDmg, damage), .. Line("UIDefense", beforeDef, defence)];
        for (var n = 1; n <= MAX_LINE; n++)
        {
            SetVisible($"obj_attribute{n}", n <= lines.Length);
            if (n <= lines.Length)
                AddMsg(n, lines[n - 1]);
        }
        StandBesideWindows();
        _closing?.Stop();
        _closing = Object.ActiveInHierarchy ? StartRoutine(CoClose()) : null;
    }

    static stStatChange[] Line(string key, int before, int now) => now == before ? []
        : [new(Localization.Get(key)!, $"{now}", now > before ? $"[00ff00]+{now - before}[-]" : $"[ff0000]-{before - now}[-]", now > before, now < before)];

    void AddMsg(int n, stStatChange line)
    {
        SetLabel($"la_msg{n}_1", line.AttributeName);
        SetLabel($"la_msg{n}_2", line.AttributeValue);
        SetLabel($"la_msg{n}_3", line.DiffValue);
        SetVisible($"spr_arrowup_{n}", line.isUp);
        SetVisible($"spr_arrowdown_{n}", line.isDown);
        ResetTween($"obj_attribute{n}");
        StartTween($"obj_attribute{n}", true);
    }

    IEnumerator CoClose()
    {
        for (float seen = 0; seen < CLOSE_TIME; seen += SecondsBetweenLooks)
        {
            yield return Waiters.Seconds(SecondsBetweenLooks);
            StandBesideWindows();
        }
        Close();
    }

    /// <summary>It never lies on what is being read: where windows leave no room beside them, it is not seen.</summary>
    void StandBesideWindows()
    {
        Windows.Clear();
        UIManager.Instance.FindWindows(Windows);
        var home = UIManager.AreaOf(GetComponent<Widget>()!);
        float? x = IsFree(home) ? home.X : null;
        foreach (var window in Windows)
            x ??= FreeAt(window.Right + Gap) ?? FreeAt(window.X - Gap - home.Width);
        var lines = GetUIEventObjectMust<Widget>("obj_lines");
        lines.Alpha = x is null ? 0 : 1;
        lines.Transform.LocalPosition = new Vector3(((x ?? home.X) - home.X) * UIRoot.VisibleSize.Y, 0, 0);

        float? FreeAt(float left) => IsFree(home with { X = left }) ? left : null;

        static bool IsFree(in Rect area)
        {
            foreach (var window in Windows)
            {
                if (window.Overlaps(area))
                    return false;
            }
            return area.X >= Sides && area.Right <= Screen.Aspect - Sides;
        }
    }
}
