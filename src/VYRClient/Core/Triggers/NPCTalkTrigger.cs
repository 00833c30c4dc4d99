using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onNPCTalk"/> after a Talk_Complete dialogue row or the player's answer to an NPC.</summary>
public class NPCTalkTrigger : LastingTrigger
{
    public delegate void NPCTalkDelegate(int messageId, bool result, int zid, int charid);

    public event NPCTalkDelegate? onNPCTalk;

    public override eTriggerType GetTriggerType() => eTriggerType.NPCTalk;
    public override void StartTrigger() => Manager.onNPCTalkListener += OnNPCTalk;
    public override void StopTrigger() => Manager.onNPCTalkListener -= OnNPCTalk;

    void OnNPCTalk(int messageId, bool result, int zid, int charid) => onNPCTalk?.Invoke(messageId, result, zid, charid);
}
