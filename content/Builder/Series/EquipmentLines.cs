/*
 * Defines every line of equipment as one entry of a shared array, from which the series builders
 * derive items, recipes, drops, shop offers and texts by looping over lines and tiers. An entry
 * holds no finished stats: its last argument is a function that runs later, once for each tier and
 * enchant level, with a Piece that turns shares of its power into whole numbers. Names are put
 * together on request from the line's own name and a prefix chosen by material and tier, except
 * for the weapons of the last tier, which have full names of their own. Static fields are
 * initialised from top to bottom, so the shared shard description must stay above the array that
 * uses it.
 */
using VYRShareLib;

namespace Builder.Series;

/// <summary>All equipment that exists in several tiers, and the names of its items.</summary>
static class EquipmentLines
{
    /// <summary>The item description that all shards share.</summary>
    static readonly Words song = new("원소별 파편을 하나씩 강화해 모두 장착하면 세트 효과를 얻습니다. 여섯 파편이 서로 노래합니다.", "Equip one enchanted shard of each element for a set bonus. Together, they sing.", "六种元素各装备一枚强化过的碎片，便会共鸣，激活套装效果。");

    /// <summary>
    /// Order matters: shop ids and recipe list numbers are counted along this array, so a weapon or
    /// armour line inserted early shifts the shop ids after it. The first axe gets shop ids 101 to
    /// 104, the second 105 to 108. Type and Number together must be unique, and Number must stay a
    /// single digit, because GroupOf builds ids from them. The length sets drop chances too: 28
    /// lines reach tier 5, so each gets 1,000,000 / 28 = 35,714 millionths, but only the 22 without
    /// shards reach tier 7, with 45,454 each.
    /// </summary>
    public static readonly EquipmentLine[] All =
    [
        new(eItemType.axe, 1, EquipmentKind.Weapon, Stuff.Metal, eEquipSlot.WeaponTwo, eEquipHand.Right, EquipmentLine.Warrior, "item_axe_{0}", "models/weapon_axe", 102,
            new("전투 도끼", "Battle Axe", "战斧"), new("한 번 휘두르면 두 번은 필요 없습니다.", "One swing is usually enough.", "一斧足矣，无需再挥。"),
            Blow(1.15, 0.35, "STR")),
        new(eItemType.axe, 2, EquipmentKind.Weapon, Stuff.Metal, eEquipSlot.WeaponTwo, eEquipHand.Right, EquipmentLine.Warrior, "item_hammer_{0}", "models/weapon_maul", 102,
            new("전쟁 망치", "War Hammer", "战锤"), new("갑옷이 두꺼울수록 소리가 좋습니다.", "The thicker the armour, the better it rings.", "铠甲越厚，响声越妙。"),
            Blow(1.1, 0.2, "shockDmg")),
        new(eItemType.doublesword, 1, EquipmentKind.Weapon, Stuff.Metal, eEquipSlot.WeaponTwo, eEquipHand.Right, EquipmentLine.Warrior, "item_sword_{0}", "models/weapon_greatsword", 102,
            new("대검", "Greatsword", "巨剑"), new("두 손과 넓은 공간이 필요합니다.", "Needs two hands and plenty of room.", "需要双手，以及宽敞的场地。"),
            Blow(1.15, 0.25, "criDmg")),
        new(eItemType.onehandSword, 1, EquipmentKind.Weapon, Stuff.Metal, eEquipSlot.WeaponMain, eEquipHand.Right, EquipmentLine.Warrior | EquipmentLine.Assassin, "item_sword_{0}", "models/weapon_sword", 101,
            new("장검", "Longsword", "长剑"), new("왼손은 방패를 위해 비워 두세요.", "Leaves a hand free for a shield.", "留出一只手来持盾。"),
            Blow(0.9, 0.2, "hitRate")),
        new(eItemType.claw, 1, EquipmentKind.Weapon, Stuff.Metal, eEquipSlot.WeaponTwo, eEquipHand.Dual, EquipmentLine.Assassin, "item_dagger_{0}", "models/weapon_dagger", 102,
            new("쌍단검", "Twin Daggers", "双匕首"), new("하나는 보여 주고, 하나는 숨깁니다.", "One to be seen, one to be felt.", "一把示人，一把伤人。"),
            Blow(1.0, 0.15, "criRate")),
        new(eItemType.bow, 1, EquipmentKind.Weapon, Stuff.Wood, eEquipSlot.WeaponTwo, eEquipHand.Left, EquipmentLine.Archer, "item_bow_{0}", "models/weapon_bow", 102,
            new("장궁", "Longbow", "长弓"), new("숨을 멈추고, 놓습니다.", "Hold your breath, and let go.", "屏息，然后放手。"),
            Blow(1.0, 0.25, "DEX")),
        new(eItemType.staff, 1, EquipmentKind.Weapon, Stuff.Wood, eEquipSlot.WeaponMain, eEquipHand.Right, EquipmentLine.Sorcerer, "item_staff_{0}", "models/weapon_staff", 101,
            new("지팡이", "Staff", "法杖"), new("별빛을 한곳으로 모읍니다.", "Gathers starlight at its tip.", "将星光汇聚于杖端。"),
            Blow(1.0, 0.3, "INT")),
        new(eItemType.helmet, 1, EquipmentKind.Armour, Stuff.Metal, eEquipSlot.Helm, eEquipHand.None, EquipmentLine.All, "item_helmet_{0}", "", 201,
            new("투구", "Helmet", "头盔"), new("머리는 하나뿐입니다.", "You have only one head.", "脑袋只有一颗。"),
            piece => [("def", piece.Share(0.15)), ("criDef", piece.Share(0.1))]),
        new(eItemType.armor, 1, EquipmentKind.Armour, Stuff.Metal, eEquipSlot.Armor, eEquipHand.None, EquipmentLine.Warrior, "item_chest_{0}", "", 202,
            new("판금 갑옷", "Plate Armour", "板甲"), new("무겁지만, 맞는 것보다는 가볍습니다.", "Heavy, but lighter than a blow.", "很重，但总比挨打轻。"),
            piece => [("def", piece.Share(0.32)), ("maxHp", piece.Share(5))]),
        new(eItemType.armor, 2, EquipmentKind.Armour, Stuff.Leather, eEquipSlot.Armor, eEquipHand.None, EquipmentLine.Assassin, "item_coat_{0}", "", 202,
            new("암행복", "Nightcoat", "夜行衣"), new("소리 없이 걷는 이들의 옷입니다.", "Worn by those who walk without a sound.", "走路没声音的人都这么穿。"),
            piece => [("def", piece.Share(0.26)), ("dodRate", piece.Share(0.12)), ("maxHp", piece.Share(3.5))]),
        new(eItemType.armor, 3, EquipmentKind.Armour, Stuff.Leather, eEquipSlot.Armor, eEquipHand.None, EquipmentLine.Archer, "item_coat_{0}", "", 202,
            new("사냥복", "Hunting Coat", "猎装"), new("숲이 당신을 나무로 여길 것입니다.", "The forest will take you for a tree.", "森林会把你当成一棵树。"),
            piece => [("def", piece.Share(0.26)), ("hitRate", piece.Share(0.12)), ("maxHp", piece.Share(3.5))]),
        new(eItemType.armor, 4, EquipmentKind.Armour, Stuff.Cloth, eEquipSlot.Armor, eEquipHand.None, EquipmentLine.Sorcerer, "item_robe_{0}", "", 202,
            new("로브", "Robe", "法袍"), new("주름마다 주문이 수놓여 있습니다.", "A spell is stitched into every fold.", "每道褶皱里都绣着咒文。"),
            piece => [("def", piece.Share(0.22)), ("reduceSkillDmg", piece.Share(0.08)), ("maxHp", piece.Share(3))]),
        new(eItemType.gloves, 1, EquipmentKind.Armour, Stuff.Leather, eEquipSlot.Gloves, eEquipHand.None, EquipmentLine.All, "item_gloves_{0}", "", 203,
            new("장갑", "Gloves", "手套"), new("싸울수록 손에 착 감깁니다.", "They fit better with every fight.", "越用越合手。"),
            piece => [("def", piece.Share(0.1)), ("hitRate", piece.Share(0.08))]),
        new(eItemType.boot, 1, EquipmentKind.Armour, Stuff.Leather, eEquipSlot.Boots, eEquipHand.None, EquipmentLine.All, "item_boots_{0}", "", 204,
            new("장화", "Boots", "靴子"), new("오르벤할은 넓습니다.", "Orvenhal is wide.", "奥尔文哈尔辽阔无边。"),
            piece => [("def", piece.Share(0.1)), ("dodRate", piece.Share(0.08))]),
        new(eItemType.cloak, 1, EquipmentKind.Armour, Stuff.Cloth, eEquipSlot.Cloak, eEquipHand.None, EquipmentLine.All, "item_cloak_{0}", "", 205,
            new("망토", "Cloak", "披风"), new("비와 바람과 호기심을 막아 줍니다.", "Keeps off rain, wind and questions.", "遮风挡雨，也挡好奇心。"),
            piece => [("def", piece.Share(0.08)), ("maxHp", piece.Share(2))]),
        new(eItemType.guard, 1, EquipmentKind.Armour, Stuff.Leather, eEquipSlot.Pattern, eEquipHand.None, EquipmentLine.All, "item_belt_{0}", "", 207,
            new("허리띠", "Belt", "腰带"), new("주머니는 많을수록 좋습니다.", "You can never have too many pouches.", "小袋子永远不嫌多。"),
            piece => [("def", piece.Share(0.07)), ("maxHp", piece.Share(2.5))]),
        new(eItemType.shield, 1, EquipmentKind.Armour, Stuff.Metal, eEquipSlot.WeaponSub, eEquipHand.Left, EquipmentLine.Warrior | EquipmentLine.Assassin, "item_shield_{0}", "models/weapon_shield", 206,
            new("방패", "Shield", "盾牌"), new("막는 데 씁니다. 대개는요.", "Mostly for blocking. Mostly.", "用来格挡的。多数时候是。"),
            piece => [("def", piece.Share(0.25)), ("shockDef", piece.Share(0.1))]),
        new(eItemType.orb, 1, EquipmentKind.Armour, Stuff.Jewel, eEquipSlot.WeaponSub, eEquipHand.None, EquipmentLine.Sorcerer, "item_orb_{0}", "", 206,
            new("수정구", "Orb", "宝珠"), new("들여다보면, 저쪽도 들여다봅니다.", "Look into it, and it looks back.", "你凝视它时，它也凝视你。"),
            piece => [("dmg", piece.Share(0.12)), ("INT", piece.Share(0.05))]),
        new(eItemType.necklace, 1, EquipmentKind.Accessory, Stuff.Jewel, eEquipSlot.Necklace, eEquipHand.None, EquipmentLine.All, "item_necklace_{0}", "", 301,
            new("목걸이", "Necklace", "项链"), new("심장 가까이에 둡니다.", "To be worn near the heart.", "佩于心口。"),
            piece => [("CON", piece.Share(0.05)), ("maxHp", piece.Share(3))]),
        new(eItemType.ring, 1, EquipmentKind.Accessory, Stuff.Jewel, eEquipSlot.Ring_L, eEquipHand.None, EquipmentLine.All, "item_ring_{0}", "", 302,
            new("반지", "Ring", "戒指"), new("약속은 잊혀도 반지는 남습니다.", "Promises fade. The ring stays.", "誓言会淡忘，戒指仍在。"),
            piece => [("dmg", piece.Share(0.1)), ("pvpDmg", piece.Share(0.05))]),
        new(eItemType.earring, 1, EquipmentKind.Accessory, Stuff.Jewel, eEquipSlot.Earring_L, eEquipHand.None, EquipmentLine.All, "item_earring_{0}", "", 303,
            new("귀걸이", "Earring", "耳环"), new("바람이 먼저 소식을 전해 줍니다.", "The wind tells its wearer first.", "风会先向佩戴者低语。"),
            piece => [("hitRate", piece.Share(0.08)), ("HPRegen", piece.Share(0.08))]),
        new(eItemType.stone, 1, EquipmentKind.Accessory, Stuff.Jewel, eEquipSlot.Acessory, eEquipHand.None, EquipmentLine.All, "item_charm_{0}", "", 304,
            new("부적", "Charm", "护符"), new("믿는 만큼만 효험이 있습니다.", "Works as well as you believe in it.", "信则灵。"),
            piece => [("LUK", piece.Share(0.05)), ("goldBonusPer", piece.Tier)]),
        new(eItemType.fireShard, 1, EquipmentKind.Shard, Stuff.Element, eEquipSlot.FireShard, eEquipHand.None, EquipmentLine.All, "item_shard_fire", "", 401,
            new("불의 파편", "Fire Shard", "火之碎片"), song,
            piece => [("dmg", piece.Share(0.12))]),
        new(eItemType.earthShard, 1, EquipmentKind.Shard, Stuff.Element, eEquipSlot.EarthShard, eEquipHand.None, EquipmentLine.All, "item_shard_earth", "", 401,
            new("땅의 파편", "Earth Shard", "地之碎片"), song,
            piece => [("def", piece.Share(0.12))]),
        new(eItemType.forestShard, 1, EquipmentKind.Shard, Stuff.Element, eEquipSlot.ForestShard, eEquipHand.None, EquipmentLine.All, "item_shard_forest", "", 401,
            new("숲의 파편", "Forest Shard", "林之碎片"), song,
            piece => [("maxHp", piece.Share(4))]),
        new(eItemType.waterShard, 1, EquipmentKind.Shard, Stuff.Element, eEquipSlot.WaterShard, eEquipHand.None, EquipmentLine.All, "item_shard_water", "", 401,
            new("물의 파편", "Water Shard", "水之碎片"), song,
            piece => [("HPRegen", piece.Share(0.1)), ("potionRegen", piece.Share(0.5))]),
        new(eItemType.windShard, 1, EquipmentKind.Shard, Stuff.Element, eEquipSlot.WindShard, eEquipHand.None, EquipmentLine.All, "item_shard_wind", "", 401,
            new("바람의 파편", "Wind Shard", "风之碎片"), song,
            piece => [("hitRate", piece.Share(0.08)), ("dodRate", piece.Share(0.08))]),
        new(eItemType.growShard, 1, EquipmentKind.Shard, Stuff.Element, eEquipSlot.GrowShard, eEquipHand.None, EquipmentLine.All, "item_shard_grow", "", 401,
            new("성장의 파편", "Growth Shard", "生长碎片"), song,
            piece => [("expBonusPer", piece.Tier + piece.Enchant / 2)]),
    ];

    /// <summary>Returns the stats of a weapon: the damage, and a little of one other stat.</summary>
    /// <param name="share">average damage, as a fraction of <see cref="Piece.Power"/></param>
    /// <param name="spread">fraction by which the damage varies</param>
    static Func<Piece, (string, int)[]> Blow(double share, double spread, string extra) =>
        piece => [("dmgMin", piece.Damage(share * (1 - spread))), ("dmgMax", piece.Damage(share * (1 + spread))), (extra, piece.Share(0.05))];

    /// <summary>
    /// Returns the name for one tier of a line in all languages. WriteTexts calls it once per line
    /// and tier and stores the result under the enchant group's key, so all enchant levels of an
    /// item share one name. The tier must lie between 1 and line.Tiers, since the prefix arrays are
    /// indexed without a check: tier 0 would throw, as would tier 6 of a shard, whose material has
    /// only five prefixes. A new material therefore needs its own entry in the prefix table, with
    /// at least four names, before a line can use it.
    /// </summary>
    public static Words GetName(EquipmentLine line, int tier)
    {
        // The tier has to be tested here because the key holds only type and number; without the
        // test, a tier 1 Battle Axe would already be called Kingsgrief. The number is part of the
        // key because the Battle Axe and the War Hammer share the type axe and differ only in
        // being 1 and 2. A line without an entry is no error: a tier 7 helmet fails the lookup and
        // goes on to the prefixed name. A weapon line added without an entry would do the same.
        if (tier == 7 && heirlooms.TryGetValue((line.Type, line.Number), out var name))
            return name;
        // The prefix comes from one of two tables. Up to tier 4 it depends on the material: a tier
        // 2 Longsword is metal and takes index 1, "Steel". From tier 5 on, the materials share the
        // prefixes in legends, so a tier 5 Longsword takes index 5 - 5 = 0, "Dragonfire", and a
        // tier 7 helmet index 2, "Alderic's". Shards are the exception and stay with their own
        // list up to their last tier, where a Fire Shard takes index 4, "Perfect". For other
        // materials, a fifth name in the material table would never be read.
        return GetMaterial(line.Stuff, tier) + line.Name;
    }

    /// <summary>Returns the prefix of an item's name, such as "Steel".</summary>
    static Words GetMaterial(Stuff stuff, int tier) => tier > 4 && stuff != Stuff.Element ? legends[tier - 5] : materials[stuff][tier - 1];

    /// <summary>Prefixes of item names from tier 5 on, for all materials except that of shards.</summary>
    static readonly Words[] legends = [new("용염", "Dragonfire", "龙焰"), new("별내림", "Starfall", "陨星"), new("알데릭의", "Alderic's", "阿尔德里克的")];

    /// <summary>Prefixes of item names by material, such as "Steel", in the order of the tiers.</summary>
    static readonly Dictionary<Stuff, Words[]> materials = new()
    {
        [Stuff.Metal] = [new("무쇠", "Iron", "铁制"), new("강철", "Steel", "精钢"), new("은빛", "Silvered", "银辉"), new("미스릴", "Mithril", "秘银")],
        [Stuff.Wood] = [new("물푸레", "Ash", "白蜡木"), new("주목", "Yew", "紫杉"), new("흑단", "Ebony", "乌木"), new("달빛나무", "Moonwood", "月光木")],
        [Stuff.Leather] = [new("생가죽", "Rawhide", "生皮"), new("무두질한", "Tanned", "鞣革"), new("그늘숲", "Shadewood", "暗林"), new("그리핀", "Griffin", "狮鹫")],
        [Stuff.Cloth] = [new("리넨", "Linen", "亚麻"), new("양모", "Woollen", "羊毛"), new("비단", "Silk", "丝绸"), new("달무늬", "Moonweave", "月纹")],
        [Stuff.Jewel] = [new("구리", "Copper", "铜"), new("은", "Silver", "银"), new("황금", "Golden", "黄金"), new("미스릴", "Mithril", "秘银")],
        [Stuff.Element] = [new("흐린", "Dull", "黯淡·"), new("빛나는", "Bright", "明亮·"), new("맑은", "Clear", "清澈·"), new("순수한", "Pure", "纯净·"), new("완전한", "Perfect", "完美·")],
    };

    /// <summary>Names of the tier 7 weapons, which have no prefix.</summary>
    static readonly Dictionary<(eItemType, int), Words> heirlooms = new()
    {
        [(eItemType.axe, 1)] = new("왕의 통곡", "Kingsgrief", "王者之恸"),
        [(eItemType.axe, 2)] = new("문을 여는 자", "Gatebreaker", "破门者"),
        [(eItemType.doublesword, 1)] = new("마지막 맹세", "Last Oath", "最后的誓言"),
        [(eItemType.onehandSword, 1)] = new("별의 이름", "Name of the Star", "星之名"),
        [(eItemType.claw, 1)] = new("속삭임과 침묵", "Whisper and Silence", "低语与沉默"),
        [(eItemType.bow, 1)] = new("새벽을 쏜 활", "Dawnpiercer", "破晓之弓"),
        [(eItemType.staff, 1)] = new("오르벤할의 뿌리", "Root of Orvenhal", "奥尔文哈尔之根"),
    };
}
