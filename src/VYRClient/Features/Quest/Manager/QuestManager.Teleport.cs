using VYRShareLib;

namespace VYRClient;

// The paid teleport to where a quest goes on, and the areas that the player stands in.
public partial class QuestManager
{
    const int TeleportEffectId = 205217;

    readonly List<short> curAreaIds = [];
    List<short> temporary = [];
    Action? _reservedActionAfterQuestTeleport;

    /// <summary>Holds the player for a moment of preparation, and then asks the server, which takes the price.</summary>
    public bool TryQuestTeleport(int questId, long price, float readySeconds, Action? onReady, Action? onEndReady)
    {
        var player = ZonePlayer.Instance;
        if (ZoneUtil.lockSendZoneLeave || player.isLockQuestTeleport || player.PC == null)
            return false;
        string? refusal = null;
        if (GameConfig.IsTaiwan && player.IsBattleState)
            refusal = "UI_Quest_teleport_Not_available";
        else if (Wallet.Gold < price)
            refusal = "UI_GuildBattle_Nomoney";
        if (refusal is not null)
        {
            Toast.Say(refusal);
            return false;
        }
        onReady?.Invoke();
        var effect = EffectManager.PlayEffect(TeleportEffectId, player.PC.Object);
        player.PauseForQuestTeleport();
        UIManager.Instance.delayActionProcess.AddSecondDelayAction(readySeconds, () =>
        {
            // The player may have been sent away meanwhile.
            if (player != null)
            {
                ZonePlayer.UnPauseForQuestTeleport();
                if (EffectManager.IsEffectPlay(effect))
                    EffectManager.StopEffect(effect);
                ZoneUtil.SendQuestTeleport(questId, isCheat: false);
            }
            onEndReady?.Invoke();
        });
        return true;
    }

    /// <summary>It runs once, at the next arrival, in place of any reserved before.</summary>
    public void ReserveActionAfterQuestTeleport(Action action) => _reservedActionAfterQuestTeleport = action;

    public void ClearReservedActionAfterQuestTeleport() => _reservedActionAfterQuestTeleport = null;
    public void OnLoadSceneLobby() => ClearReservedActionAfterQuestTeleport();
    public void OnZoneLoadingFinish() => ProcessReservedInteractionNearestCharacterID();

    public void ProcessReservedInteractionNearestCharacterID()
    {
        _reservedActionAfterQuestTeleport?.Invoke();
        ClearReservedActionAfterQuestTeleport();
    }

    /// <summary>Only a new area, or the end of all, is a change.</summary>
    public void UpdateArea()
    {
        temporary.Clear();
        if (_pcZCCRef.Get() is { } own)
            DataManager.Instance.GetZoneSettingData(SceneLoader.Instance.enterZoneId)?.GetAllAreaSettingDataIdByPosition(own.Transform.Position, ref temporary);
        var hasChanged = temporary.Count == 0 && curAreaIds.Count > 0;
        foreach (var id in temporary)
            hasChanged |= !IsArea(id);
        if (!hasChanged)
            return;
        curAreaIds.Clear();
        curAreaIds.AddRange(temporary);
        WidgetHudQuest.UpdateUI(null);
    }

    public bool IsArea(int areaId) => curAreaIds.Contains((short)areaId);
}
