/*
 * Offers the calls for the local player's controls, teleports, respawn, fights and collection.
 * SetPC and ZoneLoadingFinished pass their work on to other members; the rest give fixed answers
 * or do nothing.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePlayer
{
    public bool isCanInputcontrol => true; // TODO(Hero)
    public void SendJump() { } // TODO(Hero)
    public void SendJumpEnd() { } // TODO(Hero)
    /// <summary>
    /// With this answer, ZoneUtil.SendQuestTeleport refuses only a questId of 0.
    /// </summary>
    public bool CanTeleport() => true; // TODO(Hero)
    /// <summary>
    /// ZoneUtil calls this with true when it asks to leave a zone, and with false when leaving has
    /// failed.
    /// </summary>
    public void SetPlayerControlLock(bool isLock, bool keepQuestTeleportLock = false) { } // TODO(Hero)
    public void RestartZonePlayer() { } // TODO(Hero)
    public void ChangeMyZoneId(int zId) { } // TODO(Hero)
    public CharacterAi.QuestEvents? GetPCQuestEvents() => null; // TODO(Hero)
    public bool ProcessNotSuccessObjectAction(eCommonResult result, eObjectType objectType, eObjectActionType actionType, int objectId) => false; // TODO(Hero)
    public eAreaPKType PCAreaPKType = eAreaPKType.SaftyArea; // TODO(Hero)
    /// <summary>
    /// The tuple assigns from left to right: IsMyPC is true before the setter of PC informs the
    /// SkillManager. RemoveAllCharacterWithoutPC spares the character by this flag. A null player
    /// throws.
    /// </summary>
    public void SetPC(ZoneCharacterControl player) => (player.IsMyPC, PC) = (true, player); // TODO(Hero)
    public void ZoneLoadingFinished() => ZoneManager.Instance.SendZoneLoadingFinish(); // TODO(Hero)
    public void RespawnInit(eSpawnType spawnType) { } // TODO(Hero)
    public void OnLevelUp(short before, short now) { } // TODO(Hero)
    public void OnCharacterRemove(int zid) { } // TODO(Hero)
    public int ConsumeRaceDmgBullet(int itemId) => 0; // TODO(Hero)
    public void OnDead(string? killerName, bool showPvpNotice) { } // TODO(Hero)
    public void OnKill(bool showPvpNotice) { } // TODO(Hero)
    public bool StartCollection() => false; // TODO(Hero)
    public bool HasCollectionToEnd() => false; // TODO(Hero)
    public void EndCollection() { } // TODO(Hero)
    public void SetBattleState(bool battle, bool weaponAni, bool forceSet, bool skipAni) { } // TODO(Hero)
    public void OnHit(int targetZid, int amount) { } // TODO(Hero)
    public void OnDamaged(int attackerZid, int amount) { } // TODO(Hero)
}
