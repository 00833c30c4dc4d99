using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Sets the percentage of a manor's tax for each of the four guild positions.</summary>
public class PopupManorTaxDistribution : UIPopup3
{
    public enum TaxTarget { GuildMaster, SubGuildMaster, Executive, Member }

    const int WholePercent = 100;

    static readonly Dictionary<TaxTarget, eGuildMemberPosition> TaxTargetMemberPositionDic = new()
    {
        [TaxTarget.GuildMaster] = eGuildMemberPosition.Master,
        [TaxTarget.SubGuildMaster] = eGuildMemberPosition.ViceMaster,
        [TaxTarget.Executive] = eGuildMemberPosition.Manager,
        [TaxTarget.Member] = eGuildMemberPosition.Member,
    };

    /// <summary>Suffixes of the UI keys, for each <see cref="TaxTarget"/>.</summary>
    static readonly string[] KeyEndings = ["guildMaster", "subGuildMaster", "executive", "member"];

    readonly List<TaxTarget> _taxTargets = CommonUtil.GetEnumValues<TaxTarget>();
    readonly Dictionary<TaxTarget, Slider> _taxRateSliders = [];
    readonly Dictionary<TaxTarget, Label> _taxPercentLabels = [];
    readonly Dictionary<TaxTarget, Toggle> _taxLocks = [];
    int _manorID;

    int Total => _taxTargets.Sum(PercentOf);

    /// <summary>Shows the given percentages, even if their total is not 100.</summary>
    /// <param name="npcZID">not used</param>
    public void SetFrom(int manorID, int npcZID, int guildMasterTaxPercent, int subGuildMasterTaxPercent, int executiveTaxPercent, int memberTaxPercent)
    {
        _manorID = manorID;
        SetTaxPercent(TaxTarget.GuildMaster, guildMasterTaxPercent);
        SetTaxPercent(TaxTarget.SubGuildMaster, subGuildMasterTaxPercent);
        SetTaxPercent(TaxTarget.Executive, executiveTaxPercent);
        SetTaxPercent(TaxTarget.Member, memberTaxPercent);
        UpdateTotalTaxPercentLabel();
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);
    public override void OnStackBackBtn(ref bool isPopStack) => Close();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_close" or "btn_cancel")
            Close();
        else if (key == "btn_apply")
            Apply();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        foreach (var target in _taxTargets)
        {
            var ending = KeyEndings[(int)target];
            _taxPercentLabels[target] = GetUIEventObjectMust<Label>($"label_taxPercent_{ending}");
            _taxRateSliders[target] = GetUIEventObjectMust<Slider>($"slider_taxRate_{ending}");
            _taxRateSliders[target].Steps = WholePercent + 1;
            _taxRateSliders[target].Changed.Add(() => OnChangeTaxSlider(target));
            _taxLocks[target] = GetUIEventObjectMust<Toggle>($"checkBox_taxPercent_{ending}");
            _taxLocks[target].Changed.Add(() => OnToggleTaxLock(target));
            SetTaxPercent(target, WholePercent / _taxTargets.Count);
            SetTaxLockState(target, isLock: false);
        }
        UpdateTotalTaxPercentLabel();
    }

    int PercentOf(TaxTarget target) => (int)MathF.Round(_taxRateSliders[target].Value * WholePercent, MidpointRounding.AwayFromZero);
    void UpdateTotalTaxPercentLabel() => SetLabel("label_totalTaxPercent", $"{Total}");

    void SetTaxPercent(TaxTarget target, int percent)
    {
        _taxPercentLabels[target].Text = $"{percent}";
        _taxRateSliders[target].Set((float)percent / WholePercent, notify: false);
    }

    void SetTaxLockState(TaxTarget target, bool isLock)
    {
        _taxLocks[target].Value = isLock;
        OnToggleTaxLock(target);
    }

    void OnToggleTaxLock(TaxTarget target)
    {
        var slider = _taxRateSliders[target];
        var isFree = !_taxLocks[target].Value;
        slider.Thumb!.Object.SetActive(isFree);
        // Ignores clicks on the track of a locked slider, because they would move the slider.
        slider.GetComponent<TouchArea>()!.Enabled = isFree;
    }

    void OnChangeTaxSlider(TaxTarget moved)
    {
        AdjustTaxSliders(moved);
        // Lowers the moved slider if the total still exceeds 100 %, because the others may be locked.
        var surplus = Math.Max(0, Total - WholePercent);
        SetTaxPercent(moved, Math.Max(0, PercentOf(moved) - surplus));
        UpdateTotalTaxPercentLabel();
    }

    /// <summary>Lowers the other unlocked sliders if the total exceeds 100 %.</summary>
    void AdjustTaxSliders(TaxTarget moved)
    {
        foreach (var other in _taxTargets)
        {
            if (Total > WholePercent && other != moved && !_taxLocks[other].Value)
                SetTaxPercent(other, Math.Max(0, PercentOf(other) - (Total - WholePercent)));
        }
    }

    void Apply()
    {
        if (Total < WholePercent)
        {
            Toast.Say("UI_GuildBattle_Distribution100");
            return;
        }
        ZonePacketHandler.RequestManorTaxDistributionRate(_manorID,
            _taxTargets.ConvertAll(target => new ManorTaxDistribution { position = TaxTargetMemberPositionDic[target], rate = (short)PercentOf(target) }));
        Close();
    }
}
