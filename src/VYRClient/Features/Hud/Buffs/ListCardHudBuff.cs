/*
 * Fills a reusable row with an effect's icon, name, description and remaining time. The grid calls
 * SetData with an index, EventUpdateData answers by setting userStatusEffect, and that setter
 * redraws the row through RefreshInfo. A coroutine updates the time each second, and only one may
 * run per row.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>One row of the list of status effects.</summary>
public class ListCardHudBuff : UIReuseCard
{
    const int Endless = -1;

    CardBuff cardBuff = null!;
    Coroutine? coSetRemainTime;

    public Action<ListCardHudBuff, int>? EventUpdateData { get; set; }

    public CharStatusEffect? userStatusEffect
    {
        get;
        set
        {
            field = value;
            RefreshInfo();
        }
    }

    /// <summary>
    /// Comes from the icon card, so ShowEffect must run before the labels and the time are read
    /// from it.
    /// </summary>
    StatusEffect? statusEffectData => cardBuff.statusEffectData;

    public static ListCardHudBuff CreateListCardHudBuff(SceneObject parent) => CardGrid.Show<ListCardHudBuff>(parent);

    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);

    public override void OnEnableUI() => RefreshInfo();

    public override void OnDisableUI() => HudUtil.Stop(ref coSetRemainTime);

    protected override void OnInit()
    {
        cardBuff = CardBuff.CreateBuffCard(GetUIEventObject("obj_cardbuff")!.Object);
        // Disables clicks on the icon, because the whole row handles them.
        cardBuff.GetComponent<TouchArea>()!.Enabled = false;
    }

    void RefreshInfo()
    {
        // Stops the countdown of the previous effect first, because a reused row would otherwise
        // have two coroutines writing to the same label.
        HudUtil.Stop(ref coSetRemainTime);
        cardBuff.Init();
        if (userStatusEffect is not { } effect)
            return;
        cardBuff.ShowEffect(effect);
        SetLabel("lbl_name", Localization.Get(statusEffectData?.desc));
        SetLabel("lbl_desc", Localization.Get(statusEffectData?.effectDesc));
        RefreshCoolTime(effect);
    }

    void RefreshCoolTime(CharStatusEffect effect)
    {
        // An endless effect has the duration -1 and gets a fixed text without a coroutine. For
        // others, an inactive row starts no countdown; OnEnableUI calls RefreshInfo again when the
        // row appears.
        if (statusEffectData is { duration: Endless })
            SetLabelFromLocalize("lbl_cooltime", "UIRemainingZero");
        else if (Object.ActiveInHierarchy)
            coSetRemainTime = StartCoroutine(CoSetRemainTime(effect));
    }

    IEnumerator CoSetRemainTime(CharStatusEffect effect)
    {
        // Has no end of its own: it runs until RefreshInfo or OnDisableUI stops it, even when no
        // time is left.
        while (true)
        {
            SetLabel("lbl_cooltime", TimeText.Left(HudUtil.TimeLeft(effect)));
            yield return Waiters.Seconds(1);
        }
    }
}
