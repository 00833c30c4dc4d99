using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The throw of a coin, and the effects of throw and win.
public partial class PopupTreviFountain
{
    const float ClickPauseSeconds = 0.2f, EffectDepth = -100;

    SceneObject? effect_click_gold, effect_click_dia, effect_jackpot_gold, effect_jackpot_dia, effect_itembox;
    Coroutine? coClick;
    bool canClick = true;

    long Price => DataManager.Instance.loaderFountain.configConstant is { } prices
        ? IsGold ? prices.fountainCoinThrowGoldAmount : prices.fountainCoinThrowCashAmount
        : 0;

    public void ShowRewardEffect(eFountainType type, long currency, int itemId)
    {
        Restart(effect_itembox, itemId > 0);
        Restart(effect_jackpot_gold, currency > 0 && type == eFountainType.Gold);
        Restart(effect_jackpot_dia, currency > 0 && type != eFountainType.Gold);
    }

    static void Restart(SceneObject? effect, bool isWanted)
    {
        if (effect == null)
            return;
        effect.SetActive(false);
        effect.SetActive(isWanted);
    }

    void SetEffectObjects()
    {
        SceneObject? Find(string key) => TryGetUIEventObject(key, out var child) ? child.Object : null;
        (effect_click_gold, effect_click_dia) = (Find("obj_effect"), Find("dia_obj_effect"));
        (effect_jackpot_gold, effect_jackpot_dia, effect_itembox) = (Find("obj_effect_jackpot"), Find("dia_obj_effect_jackpot"), Find("obj_effect_itembox"));
    }

    void HideAllEffect()
    {
        foreach (var effect in (ReadOnlySpan<SceneObject?>)[effect_click_gold, effect_click_dia, effect_jackpot_gold, effect_jackpot_dia, effect_itembox])
            Restart(effect, false);
    }

    void CheckAndThrow()
    {
        if (_error)
            return;
        if (Wallet.Of(IsGold ? eCurrencyType.Gold : eCurrencyType.Cash) < Price)
            Toast.Say(IsGold ? "UITreviMsgNotEnoughGold" : "UITreviMsgNotEnoughDia");
        else if (!canClick)
            Toast.Say("UI_Fortuna_Msg2");
        else
            ThrowInFountain();
    }

    void ThrowInFountain()
    {
        ShowClickEffect(IsGold ? effect_click_gold : effect_click_dia);
        ZonePacketHandler.SendFountainGetReward(IsGold ? eFountainType.Gold : eFountainType.Cash, eFountainRequestType.CoinThrow);
        HudUtil.Stop(ref coClick);
        coClick = StartCoroutine(WaitClick());
    }

    void ShowClickEffect(SceneObject? effect)
    {
        if (effect == null || (UICamera.ForLayer(Object.Layer) is var camera && camera == null))
            return;
        var place = effect.Transform;
        place.Position = camera.ViewportToWorldPoint(Vector2.Clamp(Input.Pointer / new Vector2(Screen.Width, Screen.Height), Vector2.Zero, Vector2.One));
        place.LocalPosition = new(MathF.Round(place.LocalPosition.X), MathF.Round(place.LocalPosition.Y), EffectDepth);
        Restart(effect, true);
    }

    IEnumerator WaitClick()
    {
        canClick = false;
        yield return Waiters.Seconds(ClickPauseSeconds);
        canClick = true;
    }
}
