using VYRShareLib;

namespace VYRClient;

// Quest teleports, and the map areas that contain the player.
public partial class QuestManager
{
    const int TeleportEffectId = 205217;

    readonly List<short> curAreaIds = [];
    /// <summary>Buffer for the areas at the player's current position.</summary>
    List<short> areaIdsHere = [];
    Action? _reservedActionAfterQuestTeleport;

    /// <summary>Locks the controls for <paramref name="readySeconds"/>, then requests a quest's teleport. False if the player cannot teleport now.</summary>
    public bool TryQuestTeleport(int questId, long price, float readySeconds = 0, Action? onReady = null, Action? onEndReady = null)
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
            // Skips the teleport if the player has left the zone during the delay.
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

    /// <summary>Sets the action that runs once at the next spawn or zone change. Replaces an earlier action.</summary>
    [PublicAPI] public void ReserveActionAfterQuestTeleport(Action action) => _reservedActionAfterQuestTeleport = action;

    public void ClearReservedActionAfterQuestTeleport() => _reservedActionAfterQuestTeleport = null;
    public void OnLoadSceneLobby() => ClearReservedActionAfterQuestTeleport();
    public void OnZoneLoadingFinish() => ProcessReservedInteractionNearestCharacterID();

    /// <summary>Runs the action set by <see cref="ReserveActionAfterQuestTeleport"/>, if any.</summary>
    public void ProcessReservedInteractionNearestCharacterID()
    {
        _reservedActionAfterQuestTeleport?.Invoke();
        ClearReservedActionAfterQuestTeleport();
    }

    /// <summary>Updates <see cref="curAreaIds"/> only if the player has entered a new area or left all areas.</summary>
    public void UpdateArea()
    {
        areaIdsHere.Clear();
        if (_pcZCCRef.Get() is { } own)
            DataManager.Instance.GetZoneSettingData(SceneLoader.Instance.enterZoneId)?.GetAllAreaSettingDataIdByPosition(own.Transform.Position, ref areaIdsHere);
        var hasLeftAllAreas = areaIdsHere.Count == 0 && curAreaIds.Count > 0;
        var hasEnteredArea = areaIdsHere.Exists(id => !curAreaIds.Contains(id));
        if (!hasEnteredArea && !hasLeftAllAreas)
            return;
        curAreaIds.Clear();
        curAreaIds.AddRange(areaIdsHere);
        WidgetHudQuest.UpdateUI(newQuestIds: null);
    }

    [PublicAPI] public bool IsArea(int areaId) => curAreaIds.Contains((short)areaId);
}
