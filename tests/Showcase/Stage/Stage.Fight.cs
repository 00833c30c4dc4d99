using System.Collections;
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Raises the hero to a level by giving the missing experience.</summary>
    [Step("level")]
    public void Level(short level) => Run(() =>
    {
        var lack = ServerTables.All.loaderExpHp.GetExpAcc(level) - Player.Character.Info.exp;
        if (lack > 0)
            Goods.Give(Player, SC_ItemObtain.eObtainType.Cheat, ServerTables.Constants.expItemId, lack);
    });

    /// <summary>Equips the best gear for the hero's level, slightly enchanted, and adds potions.</summary>
    [Step("outfit")]
    public void Outfit() => Run(() => Outfit(Player));

    public static void Outfit(Player player)
    {
        const int enchanted = 3;
        var items = ServerTables.All.loaderItem._itemDataDict!.Values.Where(row => row.itemLevel <= player.Character.Info.level).ToList();
        var ownClass = (eEquipClassType)player.Actor.Ai.GetCharacterStatData()!.GetEquipClassType();
        var best = items.Where(row => row.IsEquip() && row.enchantNum == enchanted && row.SuitsClass(ownClass))
            .GroupBy(row => row.equipSlot).ToDictionary(slot => slot.Key, slot => slot.MaxBy(row => row.itemLevel)!);
        if (best.ContainsKey(eEquipSlot.WeaponTwo))
            foreach (var hand in EquipRules.DisplacedBy(eEquipSlot.WeaponTwo))
                best.Remove(hand);
        foreach (var (slot, row) in best)
        {
            Goods.Give(player, SC_ItemObtain.eObtainType.Quest, row.itemId, 1);
            Gear.Wear(player, player.Character.Backpack.Find(item => item.itemId == row.itemId)!, slot);
        }
        Goods.Give(player, SC_ItemObtain.eObtainType.Quest, items.Where(row => row.itemType == eItemType.HealingPotion).MaxBy(row => row.etcValue)!.itemId, 100);
        player.Actor.Ai.SetCurrentHP(player.Actor.Record.maxHP);
    }

    /// <summary>Sets the hero's HP to a percentage of the maximum.</summary>
    [Step("life")]
    public void Life(int percent) => Run(() => Player.Actor.Ai.SetCurrentHP(Math.Max(1, Player.Actor.Record.maxHP * percent / 100)));

    [Step("effect")]
    public void Effect(int statusEffectId, float seconds = 0) => Run(() => StatusEffects.Apply(Player.Actor, statusEffectId, seconds: seconds));

    /// <summary>Removes the zone's own monsters, NPCs and objects for good.</summary>
    [Step("empty zone")]
    public void EmptyZone() => Run(() =>
    {
        foreach (var spawner in Player.Zone.Spawners)
            spawner.Stop();
    });

    [Step("bot attacks")]
    public void BotAttacks(string name) => Run(() => Find(name).Foe = Player.Actor);

    /// <summary>Clicks the nearest living character with the given id.</summary>
    [Step("tap")]
    public static IEnumerable Tap(int characterId)
    {
        // Waits for the end of an attack: until then, a click only selects the target.
        do
            yield return null;
        while (ZonePlayer.Instance.currentState is ZonePlayer.eState.NormalAttack or ZonePlayer.eState.UseSkill);
        var target = ZoneManager.Instance.FindAllCharacterByCharId(characterId).Where(ZoneCharacterControl.IsValidAlive).MinBy(other => other.CalcDistanceFromPC());
        if (target == null)
            throw new InvalidOperationException($"No character {characterId} is to be seen");
        var pixel = ZoneCameraMain.Instance.mainCam!.WorldToScreen(target.Transform.Position + Vector3.UnitY * target.GetCharacterAi().PickHeight / 2).AsVector2();
        Input.FeedTouch(Touch.LeftButton, pixel, down: true);
        Input.FeedTouch(Touch.LeftButton, pixel, down: false);
        while (!ZonePlayer.Instance.pickingZCC.Is(target))
            yield return null;
    }

    /// <summary>Teaches the hero a skill whatever the hero's level. Casts the skill as soon as its slot is ready, on the selected target if it needs one.</summary>
    [Step("cast")]
    public IEnumerable Cast(int skillId)
    {
        var skills = SkillManager.instance;
        var slot = ServerTables.All.GetSkillData(skillId, 1)!.skillSlot;
        while (!skills.IsCoolTimeEndSec(slot))
            yield return null;
        Run(() =>
        {
            SkillBook.SetLevel(Player, skillId, 1);
            Player.Character.SkillSlots[slot] = skillId;
        });
        skills.AddSkill(new Skill { charGuId = Player.Id, skillId = skillId, skillLevel = 1 });
        skills.ProcessPacket_SlotChange(new SC_SkillSlotChange { slotId = (byte)slot, skillId = skillId });
        while (!ZonePlayer.Instance.ManualSkill(skills.GetSkill(skillId)))
            yield return null;
        while (ZonePlayer.Instance.currentState != ZonePlayer.eState.UseSkill)
            yield return null;
    }

    /// <summary>Waits for an event of the hero, such as Killed, Gathered or Died.</summary>
    [Step("wait player event")]
    public IEnumerable WaitPlayerEvent(PlayerEventKind kind)
    {
        var isDone = false;
        Server.PlayerEvents.On(kind, playerEvent => isDone |= playerEvent.Player.BotPlayer is null);
        while (!isDone)
            yield return null;
    }
}
