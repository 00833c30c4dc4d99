using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of the pages that distribute a tax among guild members or allied guilds.</summary>
public abstract class SiegeTaxTab : SiegeTab
{
    protected const string NoTaxKey = "UI_Siege_Castle_reward_share_no_reward";
    const float DisabledAlpha = 0.4f;

    protected readonly Toggle[] _toggle_Distribution = new Toggle[(int)eSiegeDistType.Max];
    protected eSiegeDistType _selectedDistribution;
    protected UIReuseGrid _gridGuildDistribution = null!;
    Button _btn_tax_accept = null!;

    /// <summary>Keys of a page's widgets and texts.</summary>
    /// <param name="Cover">key of the widget that replaces <c>Content</c> while the player cannot use the page</param>
    /// <param name="CoverText">key of the text that says who can use the page; not shown during a battle for the castle</param>
    /// <param name="Sums">suffix of the label keys in <see cref="ShowSums"/></param>
    protected sealed record Layout(string Content, string Cover, string CoverLabel, string CoverText, string Apply, string Grid, string Toggles, string Sums);

    protected abstract Layout Keys { get; }

    /// <summary>Whether the player may distribute the tax of this page.</summary>
    protected abstract bool MayDecide { get; }

    /// <summary>Number of guilds or members that share the tax.</summary>
    protected abstract int Receivers { get; }

    protected static GuildManager Guilds => GuildManager.instance;
    protected static Castle? OurCastle => Sieges.GetCastleInfo(Sieges.OurCastleID);
    protected static bool IsOwnersMaster => Sieges.IsSiegeOwnerMember && Sieges.IsGuildMaster;

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _btn_tax_accept = Child<Button>(Keys.Apply);
        _gridGuildDistribution = Child<UIReuseGrid>(Keys.Grid);
        for (var i = 0; i < _toggle_Distribution.Length; i++)
        {
            var type = (eSiegeDistType)i;
            _toggle_Distribution[i] = Child<Toggle>($"{Keys.Toggles}{i + 1}");
            // Calls OnChangeTab when the toggle is switched on, and also when it is switched off.
            _toggle_Distribution[i].Changed.Add(() => OnChangeTab(type));
        }
        Refresh();
    }

    public override void Refresh()
    {
        var isEnabled = GetEnableUIContodion();
        Host.SetVisible(Keys.Content, isEnabled);
        Host.SetVisible(Keys.Cover, !isEnabled);
        SetLockText();
        if (!isEnabled)
            return;
        var isRequested = RequestData();
        if (isRequested)
            return;
        SetTaxDistributeList();
        SetTaxStatus();
        SetButtonAttr();
    }

    public virtual bool GetEnableUIContodion() => Sieges.OurCastleID >= 1 && !Sieges.IsBesieged(Sieges.OurCastleID) && Sieges.IsSiegeOwnerOrAllience;

    public void SetLockText() => Host.SetLabelFromLocalize(Keys.CoverLabel, Sieges.IsBesieged(Sieges.OurCastleID) ? "UI_Siege_Castle_not_use_reward" : Keys.CoverText);

    public virtual void SetButtonAttr()
    {
        UIUtil.SetButtonVisualState(_btn_tax_accept, CanDistApply(showMessage: false));
        _btn_tax_accept.Object.SetActive(MayDecide);
        foreach (var (i, toggle) in _toggle_Distribution.Index())
        {
            var area = toggle.GetComponent<TouchArea>()!;
            // Disables all toggles but the first for a single receiver, because all ways to distribute the tax are then equal.
            area.Enabled = MayDecide && (i == 0 || Receivers > 1);
            toggle.GetComponent<Widget>()!.Alpha = area.Enabled ? 1 : DisabledAlpha;
        }
    }

    public void RefreshTaxList() => _gridGuildDistribution.ShowFromTop();

    public abstract void SetTaxDistributeList();
    public abstract void SetTaxStatus();
    public abstract bool CanDistApply(bool showMessage);

    /// <summary>Runs when the player selects or deselects a rule for the distribution of the tax.</summary>
    public abstract void OnChangeTab(eSiegeDistType type);

    /// <summary>Returns the total that was distributed so far, in gold or in cash.</summary>
    public abstract long GetTotalTax(bool isGold);

    /// <summary>Requests the page's tax data. False if the last request was too recent.</summary>
    protected abstract bool RequestData();

    /// <summary>Shows the amounts that can be distributed now, and the totals so far.</summary>
    protected void ShowSums(long cash, long gold)
    {
        Host.SetLabel($"lbl_cCache{Keys.Sums}", $"{cash:N0}");
        Host.SetLabel($"lbl_cGold{Keys.Sums}", $"{gold:N0}");
        Host.SetLabel($"lbl_tCache{Keys.Sums}", $"{GetTotalTax(isGold: false):N0}");
        Host.SetLabel($"lbl_tGold{Keys.Sums}", $"{GetTotalTax(isGold: true):N0}");
    }

    /// <summary>May show a message. Always returns false, so that a check can end with <c>return Refuse(...)</c>.</summary>
    protected static bool Refuse(bool showMessage, string key)
    {
        if (showMessage)
            Toast.Say(key);
        return false;
    }
}
