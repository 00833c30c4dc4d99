using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onNPCTalk"/> after a dialogue row of the type Talk_Complete, and when the player has answered an NPC's question.</summary>
public class NPCTalkTrigger : LastingTrigger
{
    public delegate void NPCTalkDelegate(int messageId, bool result, int zid, int charid);

    public event NPCTalkDelegate? onNPCTalk;

    public override eTriggerType GetTriggerType() => eTriggerType.NPCTalk;
    public override void StartTrigger() => Manager.onNPCTalkListener += OnNPCTalk;
    public override void StopTrigger() => Manager.onNPCTalkListener -= OnNPCTalk;

    void OnNPCTalk(int messageId, bool result, int zid, int charid) => onNPCTalk?.Invoke(messageId, result, zid, charid);
}
