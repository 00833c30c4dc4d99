/*
 * Compares the damage and defence of the player's character before and after a change, and shows a
 * line for each value that differs. The caller runs SetBeforeStat, makes the change and then calls
 * ShowAfterStat, which opens the popup and lets SetBox measure again. The earlier values are
 * static, so they outlive any single popup until Close resets them to -1.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows for <see cref="CLOSE_TIME"/> seconds how damage and defence have changed.</summary>
public class PopupStatChange : UIPopup3
{
    public readonly record struct stStatChange(string AttributeName, string AttributeValue, string DiffValue, bool isUp, bool isDown);

    const int MAX_LINE = 2, OpenSound = 70454;
    const float CLOSE_TIME = 2;

    /// <summary>
    /// Must be set by SetBeforeStat before the change is made, because Line subtracts whatever
    /// stands here from the new value.
    /// </summary>
    static int beforeDmg = -1, beforeDef = -1;

    Coroutine? _closing;

    public static void SetBeforeStat() => (beforeDmg, beforeDef) = Measure();

    /// <summary>Shows the changes since <see cref="SetBeforeStat"/>. Returns null if the popup cannot open.</summary>
    public static PopupStatChange? ShowAfterStat()
    {
        var popup = UIManager.Open<PopupStatChange>();
        if (popup == null)
            return null;
        popup.SetBox(); // fills the lines with the changes
        popup.PlayOpenSound(isForce: true);
        return popup;
    }

    public void Close()
    {
        // Stops the timer so that it cannot call Close a second time after an early close.
        _closing?.Stop();
        beforeDmg = -1;
        beforeDef = -1;
        Hide();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = false;
        IsPlayOpenSound = false;
        openSoundId = OpenSound;
    }

    /// <summary>Returns the character's damage and defence; -1 for both if there is no character.</summary>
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
        // Replaces a running timer, so a popup that is filled again stays for the full time. An
        // inactive object gets no timer.
        _closing?.Stop();
        _closing = Object.ActiveInHierarchy ? Later(CLOSE_TIME, Close) : null;
    }

    static stStatChange[] Line(string key, int before, int now)
    {
        if (now == before)
            return [];
        var isUp = now > before;
        // Each branch subtracts the smaller value and writes the sign itself: 100 to 120 gives a
        // green +20, and 100 to 90 a red -10.
        var difference = isUp ? $"[00ff00]+{now - before}[-]" : $"[ff0000]-{before - now}[-]";
        return [new(Localization.Get(key)!, $"{now}", difference, isUp, isDown: !isUp)];
    }

    void AddMsg(int n, stStatChange line)
    {
        SetLabel($"la_msg{n}_1", line.AttributeName);
        SetLabel($"la_msg{n}_2", line.AttributeValue);
        SetLabel($"la_msg{n}_3", line.DiffValue);
        SetVisible($"spr_arrowup_{n}", line.isUp);
        SetVisible($"spr_arrowdown_{n}", line.isDown);
        // Rewinds first, so the animation plays from its start even if this line was shown before.
        ResetTween($"obj_attribute{n}");
        StartTween($"obj_attribute{n}", playForward: true);
    }
}
