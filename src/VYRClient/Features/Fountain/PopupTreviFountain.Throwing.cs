/*
 * Handles a click on the fountain from the checks to the effects. CheckAndThrowCoin tests the
 * error flag, the balance and the click pause; ThrowInFountain then plays the click effect, sends
 * the request and starts a new pause. The outcome arrives later, when the packet handler calls
 * ShowRewardEffect. The effect objects are looked up once by SetEffectObjects and may be null,
 * which the methods that play them accept.
 */
using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Throws coins, and plays the effects of throwing and winning.
public partial class PopupTreviFountain
{
    const float ClickPauseSeconds = 0.2f, EffectDepth = -100;

    SceneObject? effect_click_gold, effect_click_dia, effect_jackpot_gold, effect_jackpot_dia, effect_itembox;
    Coroutine? coClick;
    bool canClick = true;

    /// <summary>
    /// Price of one throw in the fountain's own currency, or 0 while the constants are not there.
    /// </summary>
    long Price
    {
        get
        {
            if (DataManager.Instance.loaderFountain.configConstant is not { } prices)
                return 0;
            return IsGold ? prices.fountainCoinThrowGoldAmount : prices.fountainCoinThrowCashAmount;
        }
    }

    /// <summary>
    /// Sets all three reward effects on each call, so one left from an earlier throw stops. An item
    /// and a currency win can play together: currency 500 with item id 0 at a gold fountain starts
    /// only the gold jackpot.
    /// </summary>
    public void ShowRewardEffect(eFountainType type, long currency, int itemId)
    {
        Restart(effect_itembox, itemId > 0);
        Restart(effect_jackpot_gold, currency > 0 && type == eFountainType.Gold);
        Restart(effect_jackpot_dia, currency > 0 && type != eFountainType.Gold);
    }

    static void Restart(SceneObject? effect, bool isShown)
    {
        if (effect == null)
            return;
        // Switching off first makes an effect that is still active start again.
        effect.SetActive(false);
        effect.SetActive(isShown);
    }

    void SetEffectObjects()
    {
        effect_click_gold = Find("obj_effect");
        effect_click_dia = Find("dia_obj_effect");
        effect_jackpot_gold = Find("obj_effect_jackpot");
        effect_jackpot_dia = Find("dia_obj_effect_jackpot");
        effect_itembox = Find("obj_effect_itembox");

        SceneObject? Find(string key) => TryGetUIEventObject(key, out var child) ? child.Object : null;
    }

    void HideAllEffect()
    {
        foreach (var effect in (ReadOnlySpan<SceneObject?>)[effect_click_gold, effect_click_dia, effect_jackpot_gold, effect_jackpot_dia, effect_itembox])
            Restart(effect, isShown: false);
    }

    /// <summary>
    /// The balance is tested before the pause, so a player who cannot pay reads that, even when
    /// clicking too fast.
    /// </summary>
    void CheckAndThrowCoin()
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
        // OnEnableUI can allow clicks while an older pause still runs; stopped here, that one
        // cannot end the new pause early.
        HudUtil.Stop(ref coClick);
        coClick = StartCoroutine(WaitClick());
    }

    void ShowClickEffect(SceneObject? effect)
    {
        if (effect == null)
            return;
        var camera = UICamera.ForLayer(Object.Layer);
        if (camera == null)
            return;
        // Turns pixels into a share of the screen: (960, 270) on 1920 x 1080 becomes (0.5, 0.25).
        // The clamp below keeps the effect in view.
        var pointer = Input.Pointer / new Vector2(Screen.Width, Screen.Height);
        var transform = effect.Transform;
        transform.Position = camera.ViewportToWorldPoint(Vector2.Clamp(pointer, Vector2.Zero, Vector2.One));
        // Must follow the world position, from which the local one results. It rounds to whole
        // units and sets a fixed depth.
        transform.LocalPosition = new(MathF.Round(transform.LocalPosition.X), MathF.Round(transform.LocalPosition.Y), EffectDepth);
        Restart(effect, isShown: true);
    }

    IEnumerator WaitClick()
    {
        canClick = false;
        yield return Waiters.Seconds(ClickPauseSeconds);
        canClick = true;
    }
}
