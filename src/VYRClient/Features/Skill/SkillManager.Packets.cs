using Engine;
using VYRShareLib;

namespace VYRClient;

// Applies the server's messages about skills.
public partial class SkillManager
{
    public void ProcessPacket_SlotChange(SC_SkillSlotChange recv)
    {
        var slot = (eSkillSlot)recv.slotId;
        if (slot == eSkillSlot.None || skillSlot?.SetSkillSlot(slot, recv.skillId, enableTimeMs: 0) != true)
            return;
        ZonePlayer.Instance.ChangeSkillSlot(slot, GetSkill_ById(recv.skillId)?.skillSequence);
        UIManager.Refresh<WindowSkillManager>();
    }

    public void ProcessPacket_Gain(SC_SkillGain recv)
    {
        ZonePlayer.Instance.AddSP(-recv.subSP);
        var gained = recv.gainSkill;
        if (gained.skillId == 0)
            return;
        if (RowOf(gained.skillId, gained.skillLevel) is not { } row)
        {
            Log.Error($"Skill {gained.skillId} of level {gained.skillLevel} is in no table: not learned");
            UIManager.Refresh<WindowSkillManager>();
            return;
        }
        var isNew = GetSkill(recv.skillId) is null; // recv.skillId is the id of the gained skill
        if (isNew)
        {
            gained.skillSequence = row;
            listSkill.Add(gained);
        }
        RewardUtil.LevelUpSkill(gained); // stores the skill's new level, and applies the effect of a passive skill
        UIManager.Refresh<PopupCharacterStatus>();
        UpdateSkillGainableReddot(gained.skillId);
        UIManager.Refresh<WindowSkillManager>();
        Announce(row);
        if (IsEquipedSkill(gained.skillId))
            ZonePlayer.Instance.ChangeSkillSlot(row.skillSlot, row);
        SkillAutoEquip();
    }

    void Announce(SkillSequence row)
    {
        if (row.lv == 1)
        {
            Toast.Say("UISKillAcquired", Localization.Get(row.nameK));
            return;
        }
        var popup = UIManager.Open<PopupSkillLevelup>();
        if (popup != null)
            popup.SetSkill(row.id, row.lv);
    }

    /// <summary>Resets the learned skills. Skills from books and default skills keep level 1.</summary>
    public void ProcessPacket_Init()
    {
        if (Current is null || CurrentRow is not { } userData)
            return;
        var forgotten = new List<int>();
        foreach (var skill in listSkill)
        {
            if (skill.skillLevel <= 0)
                continue;
            var first = FirstLevel(skill, userData);
            if (IsPassive(skill))
                RemovePassive(skill);
            // Resets default skills and book skills to level 1. first is null if the class or level does not fit.
            if (first is not null && KeepsFirstLevel(first))
            {
                skill.skillLevel = 1;
                skill.skillSequence = RowOf(skill.skillId, level: 1);
            }
            else if (first is not null)
            {
                skill.skillLevel = 0;
                forgotten.Add(skill.skillId);
            }
            if (skill.skillLevel > 0 && IsPassive(skill))
                ApplyPassive(skill);
        }
        foreach (var skillId in forgotten)
            RemoveSkill(skillId);
        // Delays the toast, because the toasts of automatically learned skills would replace it.
        UIManager.Instance.Later(0.3f, static () => Toast.Say("UI_SkillSetting_SkillReset_Notice_Success"));
        UIManager.Refresh<WindowSkillManager>();
    }
}
