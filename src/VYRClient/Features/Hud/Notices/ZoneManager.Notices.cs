using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Shows effects for loot on the ground, and notices that wait until the loading screen has closed.
public partial class ZoneManager
{
    const int GoldItemId = 1, DefaultDropEffectId = 14;
    const int TitledNotice = 0, ToastNotice = 1;
    const float LootSeconds = 4, DesertNoticeSeconds = 3, PenaltySeconds = 4, PenaltyDelay = 3;

    /// <summary>Gold lost in the last death penalty; 0 once the player is notified.</summary>
    public static long goldPenaltyValue;
    public static int goldPenaltyChaotic;

    /// <summary>Loot effects that are playing. <see cref="RestartCoroutines"/> stops them, because it interrupts <see cref="ShowLoot"/>, which would have stopped them.</summary>
    readonly List<uint> _lootEffects = [];

    Coroutine? _coWaitEndUI, _coGoldPenaltyMessage;

    /// <param name="target">not used</param>
    public void PlayEffectLootGold(ZoneCharacterControl? target, Vector3 dropPosition, float dropExceptRadius, long addedGold) =>
        StartCoroutine(ShowLoot(dropPosition, dropExceptRadius, [GoldItemId]));

    /// <param name="target">not used</param>
    public void PlayEffectLootItem(ZoneCharacterControl? target, Vector3 dropPosition, float dropExceptRadius, List<Item> items) =>
        StartCoroutine(ShowLoot(dropPosition, dropExceptRadius, items.ConvertAll(static item => item.itemId)));

    IEnumerator ShowLoot(Vector3 center, float radius, List<int> itemIds)
    {
        var effects = new List<uint>(itemIds.Count);
        foreach (var itemId in itemIds)
        {
            if (DataManager.Instance.GetItemData(itemId) is not { } item)
                continue;
            // A random point on the circle around the centre.
            var (x, z) = MathF.SinCos(ThreadSafeRandom.Instance.NextSingle() * MathF.Tau);
            var position = center + new Vector3(x, 0, z) * radius;
            CalcNavHeight(ref position);
            effects.Add(EffectManager.PlayEffect(item.dropEffect != 0 ? item.dropEffect : DefaultDropEffectId, position));
        }
        _lootEffects.AddRange(effects);
        yield return Waiters.Seconds(LootSeconds);
        EndLoot(effects);
        _lootEffects.RemoveAll(effects.Contains);
    }

    static void EndLoot(List<uint> effects)
    {
        foreach (var effect in effects)
            EffectManager.StopEffect(effect);
    }

    /// <summary>Notifies the player of the gold lost at a death, once the character is revived.</summary>
    public void ShowGoldPenaltyMessage(long gold, int chao)
    {
        goldPenaltyValue = gold;
        goldPenaltyChaotic = Math.Abs(chao);
        StopCoroutine(_coGoldPenaltyMessage);
        _coGoldPenaltyMessage = StartCoroutine(NotifyGoldPenaltyWhenRevived());
    }

    static IEnumerator NotifyGoldPenaltyWhenRevived()
    {
        // Waits, because the gold penalty may arrive before the death, while the character still counts as alive.
        yield return Waiters.Seconds(1);
        while (!IsPlayerInControl() || LoadingManager.IsShow)
            yield return null;
        NotifyGoldPenalty();
    }

    static bool IsPlayerInControl() =>
        ZonePlayer.OwnCharacter is { } own && !own.GetCharacterAi().IsDead() && ZonePlayer.Instance.isCanInputcontrol;

    static void NotifyGoldPenalty()
    {
        if (goldPenaltyValue <= 0)
            return;
        var message = Localization.Format("MSG_GoldExtinctionNotice", CharacterUtil.GetChaoGrade_Name(goldPenaltyChaotic), goldPenaltyValue.ToString("#,#"));
        PopupHudMessageBox2.Show(message, PenaltySeconds, PenaltyDelay);
        goldPenaltyValue = 0;
    }

    /// <summary>Shows the notices for the zone and for a death penalty, once the loading screen has closed.</summary>
    public void OnZoneLoadingFinish()
    {
        StopCoroutine(_coWaitEndUI);
        _coWaitEndUI = StartCoroutine(NotifyOnArrival());
    }

    static IEnumerator NotifyOnArrival()
    {
        while (LoadingManager.IsShow)
            yield return null;
        var losesOnlyExperience = SceneLoader.Instance.GetZoneData() is { deathPenaltyExpRate: > 0, pkItemPlunder: false };
        if (losesOnlyExperience)
            ChatManager.Instance.AddPopupHudMessageBoxWith(Localization.Get("UI_DesertAreaNotice"), "", DesertNoticeSeconds);
        NotifyGoldPenalty();
    }

    public void ShowNotifyEventMessage(NotifyEventData data) => StartCoroutine(NotifyEvent(data));

    static IEnumerator NotifyEvent(NotifyEventData data)
    {
        while (LoadingManager.IsShow)
            yield return null;
        yield return Waiters.Seconds(data.delayTime);
        if (data.notifyKind == ToastNotice)
            PopupHudMessageBox.Show(Localization.Get(data.localTextKey), data.durationTime, delayTime: 0);
        else if (data.notifyKind == TitledNotice)
            PopupHudMessageBoxWith.Show(title: Localization.Get(data.localTextKey), message: "", data.durationTime, isDontClose: false);
    }
}
