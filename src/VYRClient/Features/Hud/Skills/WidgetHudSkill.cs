/*
 * Links five skill buttons to casting, cooldown effects and automatic use. OnInit builds the cards
 * and publishes the widget as skillUI; until then skillButtons holds nulls, so the methods that
 * walk through it must run later. A slot's position in Slots is also the index of its card and of
 * its scene object. A click runs through OnButtonSkill to SelectSkill, which casts, and a card
 * reports the end of its cooldown to OnCoolTimeEnd.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The five skill buttons. A long press switches automatic use on or off.</summary>
public class WidgetHudSkill : UIVYRWidget
{
    const int SLOT_MAX = 4, SLOT_EXTRA_MAX = 1;
    const int Used = 1, CoolTimeOver = 2;

    /// <summary>
    /// The order is part of the layout: Awaken must stay last, because SetShowExtraSlots switches
    /// the object at index SLOT_MAX.
    /// </summary>
    static readonly eSkillSlot[] Slots = [eSkillSlot.Attack, eSkillSlot.Defense, eSkillSlot.Special, eSkillSlot.Ultimate, eSkillSlot.Awaken];

    readonly CardHudSkill[] skillButtons = new CardHudSkill[SLOT_MAX + SLOT_EXTRA_MAX];
    readonly SceneObject[] skillObjs = new SceneObject[SLOT_MAX + SLOT_EXTRA_MAX];
    bool isInit;

    // Returns null for a destroyed widget, because "is" and "?." treat it as existing.
    public static WidgetHudSkill? skillUI { get => field == null ? null : field; private set; }

    /// <summary>Returns the index of a slot's button; 0 for slots without one.</summary>
    [PublicAPI] public static int ConvertSkillSlotByIndex(eSkillSlot slot) => Math.Max(0, Array.IndexOf(Slots, slot));

    /// <summary>Returns the skill slot of the button with this index; None if there is no such button.</summary>
    [PublicAPI] public static eSkillSlot ConvertIndexBySkillSlot(int index) => (uint)index < Slots.Length ? Slots[index] : eSkillSlot.None;

    [PublicAPI]
    public static bool IsExSlotOpen(eSkillSlot slot) => ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsAwakenClass()
        && own.GetCharacterAi().GetCharacterStatData()!.GetSkillGroupEx() > 0;

    public void UpdateSkillButton(eSkillSlot slot) => SetSkillButton(slot, SkillManager.instance.GetSkill(slot), OnCoolTimeEnd);

    /// <summary>
    /// A null skill is passed on and gives the card its locked look. A slot without a button is
    /// ignored.
    /// </summary>
    public void SetSkillButton(eSkillSlot skillSlot, Skill? skill, Action<int> coolTimeEnd)
    {
        if (ButtonOf(skillSlot) is { } card)
            card.SetSkill(skillSlot, skill, coolTimeEnd);
    }

    public void SelectSkill(eSkillSlot skillSlot)
    {
        if (ButtonOf(skillSlot) is not { IsValid: true, skill: { } skill })
            return;
        // The effect depends on ManualSkill returning true. The cooldown display is started
        // separately, by OnUseSkill.
        var isCast = ZonePlayer.Instance.ManualSkill(skill);
        if (isCast)
            ShowSkillffect(skill.skillId, Used);
    }

    /// <summary>Starts the displayed cooldown of a skill that was just used.</summary>
    public void OnUseSkill(int sequenceId)
    {
        if (GetSkillCard(sequenceId) is { } card)
            card.StartCoolTime(isShowEffect: true);
    }

    /// <summary>
    /// Widget names count from 1, so the card with index 2 flashes eff_skill_use3. A state other
    /// than Used plays the effect for the end of a cooldown.
    /// </summary>
    public void ShowSkillffect(int skillId, int state)
    {
        foreach (var card in skillButtons)
        {
            if (card.IsValid && card.skill.skillId == skillId)
                this.Flash(state == Used ? $"eff_skill_use{card.index + 1}" : $"eff_skill_cooltime_end{card.index + 1}");
        }
    }

    public void HideSkillEffect()
    {
        for (var n = 1; n <= skillButtons.Length; n++)
            SetVisible($"eff_skill_use{n}", false);
    }

    public void RefreshSkillToggle()
    {
        foreach (var card in skillButtons)
            card.RefreshToggle();
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy || !isInit)
            return;
        SetShowExtraSlots();
        foreach (var card in skillButtons)
            card.Refresh();
    }

    public override void Delete() => skillUI = null;

    protected override void OnInit()
    {
        for (var i = 0; i < skillButtons.Length; i++)
        {
            skillObjs[i] = GetUIEventObject($"btn_skill{i + 1}")!.Object;
            var card = CardHudSkill.CreateWidgetSkillButton(skillObjs[i]);
            skillButtons[i] = card;
            // OnButtonSkill and OnLongClick find the slot and the card by this index.
            card.index = i;
            card.EventSelect = OnButtonSkill;
            card.EventLongClick = OnLongClick;
            card.ShowKey(i < SLOT_MAX ? i + 1 : 0); // the extra slot has no key
        }
        HideSkillEffect();
        skillUI = this;
        isInit = true;
    }

    /// <summary>
    /// Returns null for a slot outside Slots, whereas ConvertSkillSlotByIndex falls back to 0,
    /// which is the attack button.
    /// </summary>
    CardHudSkill? ButtonOf(eSkillSlot slot)
    {
        var index = Array.IndexOf(Slots, slot);
        return index >= 0 ? skillButtons[index] : null;
    }

    /// <summary>
    /// Compares the id of the skill's sequence, not the skillId that ShowSkillffect uses. Cards
    /// without a skill yield null and never match.
    /// </summary>
    CardHudSkill? GetSkillCard(int sequenceId) => Array.Find(skillButtons, card => card.skill?.skillSequence?.id == sequenceId);

    void SetShowExtraSlots()
    {
        if (ZonePlayer.OwnCharacter is { } own)
            skillObjs[SLOT_MAX].SetActive(own.GetCharacterAi().IsAwakenClass());
    }

    void OnButtonSkill(UICard card) => SelectSkill(Slots[card.index]);

    void OnLongClick(UICard card)
    {
        var button = skillButtons[card.index];
        if (!button.IsValid)
            return;
        // The setter writes into the character's serverSave, so the save must come after it.
        button.IsAutoUse = !button.IsAutoUse;
        GameConfig.SaveAllUserConfigData();
        button.RefreshToggle();
        // Keeps the click that ends this press from casting the skill. The card clears the flag at
        // the next press.
        button.SwallowsClick = true;
    }

    void OnCoolTimeEnd(int skillId) => ShowSkillffect(skillId, CoolTimeOver);
}
