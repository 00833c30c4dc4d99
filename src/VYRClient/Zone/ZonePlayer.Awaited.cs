using VYRShareLib;

namespace VYRClient;

public partial class ZonePlayer
{
    public bool isCanInputcontrol => true; // TODO(Hero)
    public void SendJump() { } // TODO(Hero)
    public void SendJumpEnd() { } // TODO(Hero)
    public bool CanTeleport() => true; // TODO(Hero)
    public void SetPlayerControlLock(bool isLock, bool keepQuestTeleportLock = false) { } // TODO(Hero)
    public void RestartZonePlayer() { } // TODO(Hero)
    public void ChangeMyZoneId(int zId) { } // TODO(Hero)
    public CharacterAi.QuestEvents? GetPCQuestEvents() => null; // TODO(Hero)
    public bool ProcessNotSuccessObjectAction(eCommonResult result, eObjectType objectType, eObjectActionType actionType, int objectId) => false; // TODO(Hero)
}
