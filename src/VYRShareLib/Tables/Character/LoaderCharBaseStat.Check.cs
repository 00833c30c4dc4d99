/*
 * Validates the loaded characters against the tables they point to: drop groups, models, skill
 * groups and items. Check walks through all rows and hands player classes on to CheckClass.
 * Findings are reported or logged and the loop goes on, so one row can produce several messages.
 * The other tables are reached through DataManager, so they must be loaded before Check runs.
 */
namespace VYRShareLib;

public partial class LoaderCharBaseStat
{
    const string ClassFile = "CharacterStat.json";

    public override void Check()
    {
        base.Check();
        foreach (var row in Rows(_ => true))
        {
            var id = row.Base!.characterId;
            // Table files do not contain the drop groups: GetDropGroupMap is null then, and no group counts as unknown.
            var drops = row.GetDropGroup();
            // A drop group of 0 means that the character drops nothing from a group, so it is not
            // looked up.
            var isUnknownGroup = drops != 0 && GetDropGroupMap()?.ContainsKey(drops) == false;
            if (isUnknownGroup && row.Npc?.mobGrade != (int)eMonsterGrade.WorldRadeBoss)
                AddErrorMessage("MonsterStat.json", $"id ({id}) : Can not find dropGroup {drops}");
            // Only rows of the NPC table need a real type. Monsters and field objects may have
            // None.
            if (row is { Type: eCharacterStatType.Npc, Npc.npcType: eNPCType.None or >= eNPCType._MAX })
                AddErrorMessage("NPCStat.json", $"Invalid NPC Type - ID({id}), NPC Type : {row.Npc.npcType}");
            // Asks the model table and not row.modelData, because ConnectCommon puts a substitute
            // there for an unknown id, which would hide the gap.
            var model = GetModelData(row.Base.modelId);
            var hasCry = model is { modelEffects.hit: > 0 };
            // Tests for a model first, so that a missing one is reported once, below, and not also
            // as a missing cry.
            if (row.Type == eCharacterStatType.Monster && model != null && !hasCry)
                AddErrorMessage("ModelEffectData.json", $"the model {row.Base.modelId} of the monster {id} needs a row with a cry ('hit')");
            if (model == null)
            {
                VYRLog.Debug($"Read ModelData.json : Not Found Character ModelData : statName[{row.Base.name}] - attID[{row.Base.modelId}]");
                AddErrorMessage(ClassFile, $"Read ModelData.json : Default ModelData set: statName[{row.Base.name}] - attData[{row.Base.modelId} : {row.Base.name}]");
            }
            // For monsters and NPCs a skill group of 0 is accepted as none, whereas CheckClass
            // looks up the group of a player class even if it is 0.
            if (row.User is { } user)
                CheckClass(id, row.Base, user);
            else if (row.Ai is { useSkillGroupId: > 0 } ai && DataManager.Instance.loaderSkillGroup?.GetMonsterDefaultSkillGroupList(ai.useSkillGroupId) == null)
                AddErrorMessage(ClassFile, $"id ({id})    : Can not find useSkillGroupId {ai.useSkillGroupId}");
            // Goes only to the log and is not added to the error messages. Damage of 0 to 10
            // warns, 1 to 1 does not.
            if (row.Battle is { } battle && (battle.dmgMin <= 0 || battle.dmgMax < battle.dmgMin))
                VYRLog.Warn($"MonsterStat Error charId[{id}] dmgMin({battle.dmgMin}) dmgMax({battle.dmgMax})");
        }
    }

    /// <summary>
    /// A class must have a known skill group and a base armor whose item uses the same model as the
    /// class itself.
    /// </summary>
    void CheckClass(int id, BaseData character, UserData user)
    {
        if (DataManager.Instance.loaderSkillGroup?.GetUserDefaultSkillGroupList(user.useSkillGroupId) == null)
            AddErrorMessage(ClassFile, $"id ({id})    : Can not find useSkillGroupId {user.useSkillGroupId}");
        // An armor id that no item has is treated as model 0, so it shows up as a model mismatch
        // unless the class also has model 0.
        if (user.baseArmor == 0)
            AddErrorMessage(ClassFile, $"id ({id})    : Can not find baseArmor {user.baseArmor}");
        else if ((DataManager.Instance.GetItemData(user.baseArmor)?.modelId ?? 0) != character.modelId)
            AddErrorMessage(ClassFile, $"id ({id})    : baseArmorItem. modelId != modelId {character.modelId}");
    }

    public static Dictionary<int, DropGroup>? GetDropGroupMap() => DataManager.Instance.loaderDropItem?.GetDropGroupMap();
    [PublicAPI] public static MultiMap<DropItemGroup>? GetDropItemMap() => DataManager.Instance.loaderDropItem?.GetDropItemMap();

    /// <summary>Returns the skills of a player class's group. Empty for an unknown group.</summary>
    [PublicAPI] public static List<DefaultSkillGroup> GetUserDefaultSkillGroup(int id) => DataManager.Instance.loaderSkillGroup.GetUserDefaultSkillGroup(id);
}
