using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the player's Rena buffs, the best first, and opens the shop that sells more of them.</summary>
public class PopupHudRena : UIPopup3
{
    const int Rows = 3, Grades = 4;

    /// <summary>The shop's product type that includes Rena buffs.</summary>
    const int Supplies = 5;

    const eWebGuideType _webGuideType = eWebGuideType.Rena;
    const string BtnGuideUIEventKey = "btn_guide";

    readonly ZCCRef _zccRef = new();
    List<CharStatusEffect> charStatusEffects = [];
    Coroutine? coRemainTime;

    public void RefreshInfo()
    {
        if (_zccRef.Get() is not { } own)
            return;
        // Lena is another spelling of Rena.
        charStatusEffects = [.. own.GetCharacterAi().GetStatusEffectLena().OrderByDescending(effect => effect.statusEffect?.level).Take(Rows)];
        for (var row = 1; row <= Rows; row++)
            ShowRow(row, charStatusEffects.ElementAtOrDefault(row - 1));
        HudUtil.Stop(ref coRemainTime);
        if (charStatusEffects.Count > 0)
            coRemainTime = StartCoroutine(CoRemainTime(best: charStatusEffects[0]));
    }

    [PublicAPI] public void ReleaseUI() => Hide();

    [PublicAPI] public void OnBtnClose() => Hide();

    public override void Show()
    {
        base.Show();
        SetVisible(BtnGuideUIEventKey, WebGuide.HasURL(_webGuideType));
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            RefreshInfo();
    }

    public override void OnEnableUI()
    {
        _zccRef.Set(ZonePlayer.OwnCharacter);
        if (_zccRef.Get() is { } own)
            own.UpdateBuffEvent += RefreshInfo;
        UIManager.Hide<PopupHudFountain>(); // it would cover this popup
    }

    public override void OnDisableUI()
    {
        HudUtil.Stop(ref coRemainTime);
        if (_zccRef.Get() is { } own)
            own.UpdateBuffEvent -= RefreshInfo;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_bg1" or "btn_bg2" or "btn_bg3" or "btn_close")
            Hide();
        else if (key is "btn_charge" or "btn_charge2" or "btn_charge3")
            OnBtnCharge();
        else if (key == BtnGuideUIEventKey)
            WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), _webGuideType);
    }

    protected override void OnDestroyed() => _zccRef.Reset();

    protected override void OnInit() => IsPlayOpenSound = false;

    void OnBtnCharge()
    {
        if (UIManager.IsShown<WindowBmShop>())
        {
            Hide();
            return;
        }
        PopupTopbar.CloseUI(); // closes the window that is open, if there is one
        WindowBmShop.OpenShop();
        if (UIManager.Shown<WindowBmShop>() is { } shop)
            shop.ToggleTab(shop.TabOf(Supplies));
    }

    /// <summary>Fills a row, counted from 1. If the player has no buff, the first row says so.</summary>
    void ShowRow(int row, CharStatusEffect? effect)
    {
        // Default to level 1, which means that the player has no buff.
        var grade = effect?.statusEffect?.level ?? 1;
        // Shows this background only if it fits the number of rows.
        SetVisible($"btn_bg{row}", row == Math.Max(1, charStatusEffects.Count));
        SetVisible($"obj_effectStep{row}", effect is not null || row == 1);
        for (var mark = 0; mark < Grades; mark++)
            SetVisible($"spr_rena_{row}_{mark}", mark == grade - 1);
        SetLabel($"lbl_bonus_level{row}", Localization.Format(effect is null ? "UI_Lena_Popup_Grade1" : "UI_Lena_Popup_Grade", grade - 1));
        SetLabel($"lbl_effectDesc{row}", Localization.Get(effect is null ? "Value_StatusEffect_30000" : effect.statusEffect?.effectDesc));
        SetVisible($"lbl_remainTime{row}", effect is not null);
        if (effect is not null)
            ShowTime(row, effect);
    }

    /// <summary>Shows a buff's remaining time, which stands still while the buff is suspended.</summary>
    void ShowTime(int row, CharStatusEffect effect)
    {
        var left = effect.DeleteFlag == eStatusEffectDeleteFlag.Stop ? TimeSpan.FromSeconds(effect.clientDuration) : HudUtil.TimeLeft(effect);
        SetLabel($"lbl_remainTime{row}", left > TimeSpan.Zero ? TimeText.Clock(left) : "");
    }

    /// <summary>Updates the remaining time of the best buff every second. The other buffs are paused meanwhile.</summary>
    IEnumerator CoRemainTime(CharStatusEffect best)
    {
        while (true)
        {
            yield return Waiters.Seconds(1);
            ShowTime(row: 1, best);
        }
    }
}
