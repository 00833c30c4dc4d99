/*
 * Sends the player's skill requests to the server and passes its answers on to SkillManager. The
 * send methods change no local state; a gained skill or changed slot is applied only when the
 * answer reports success, and otherwise a message is shown. The Packet attribute ties each handler
 * to a packet number and type, so the cast in a handler relies on that type.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    /// <summary>Requests to learn a skill or its next level.</summary>
    /// <param name="item_mId">not used: skill books are used with SendItemUse instead</param>
    public static void SendSkillGain(int skillId, int skillLevel, eSkillGainType skillGainType, int item_mId) =>
        NetworkManager.Instance.SendPacket(new CS_SkillGain { skillId = (short)skillId, skillLvl = (short)skillLevel, gainType = skillGainType });

    [PublicAPI] public static void SendSkillGain(int skillId) => SendSkillGain(skillId, skillLevel: 0, eSkillGainType.TransformStone, item_mId: 0);

    /// <summary>
    /// Equipping and unequipping share this packet; a skillId of 0 empties the slot.
    /// </summary>
    public static void SendSkillEquip(eSkillSlot slotId, int skillId) =>
        NetworkManager.Instance.SendPacket(new CS_SkillSlotChange { slotId = (byte)slotId, skillId = skillId });

    [PublicAPI] public static void SendSkillUnEquip(eSkillSlot slotId) => SendSkillEquip(slotId, skillId: 0);

    [Packet(3101, typeof(SC_SkillSlotChange))]
    public void Process_SC_SKILLSLOT_CHANGE(IPacket packet)
    {
        var recv = (SC_SkillSlotChange)packet;
        if (recv.result == eCommonResult.Success)
            SkillManager.instance.ProcessPacket_SlotChange(recv);
        else
            PacketMsgHandler.ShowMsg(recv);
    }

    [Packet(3103, typeof(SC_SkillGain))]
    public void Process_SC_SKILL_GAIN(IPacket packet)
    {
        var recv = (SC_SkillGain)packet;
        if (recv.result == eCommonResult.Success)
            SkillManager.instance.ProcessPacket_Gain(recv);
        else
            PacketMsgHandler.ShowMsg(recv);
    }

    /// <summary>
    /// Reads nothing from the packet: its arrival alone triggers the reset, without a check of a
    /// result.
    /// </summary>
    [Packet(3107, typeof(SC_SkillInit))]
    public void Process_SC_SKILL_INIT(IPacket packet) => SkillManager.instance.ProcessPacket_Init();

    [Packet(3108, typeof(SC_SkillCoolReset))]
    public void Process_SC_SKILL_COOL_RESET(IPacket packet) => SkillManager.instance.ResetSkillCoolTime();

    /// <summary>
    /// Passes on only the slot; the packet carries the server's choice of which one to set.
    /// </summary>
    [Packet(3109, typeof(SC_SkillCoolSet))]
    public void Process_SC_SKILL_COOL_SET(IPacket packet) => SkillManager.instance.SetSkillSlot(((SC_SkillCoolSet)packet).skillSlot);
}
