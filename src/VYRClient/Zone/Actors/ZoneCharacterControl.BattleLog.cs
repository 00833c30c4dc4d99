using System.Text;
using Engine;
using VYRShareLib;
using ServerAction = VYRShareLib.Action;

namespace VYRClient;

// Battle log for developers, if the player's options enable it. ChatManager discards its lines.
public partial class ZoneCharacterControl
{
    static bool ShowsBattleLog => GameConfig.Account is { clientSave.showBattleLog: true };

    string LocalizedName => (charAi.IsUser() ? charAi.GetName() : Localization.Get(charAi.characterStatData!.Base!.name)) ?? "";

    /// <summary>Logs the start of an action in Korean, but ChatManager discards the line.</summary>
    public void PrintBattleLog(ServerAction action)
    {
        if (!ShowsBattleLog)
            return;
        const string Somebody = "아무개";
        var target = TargetCur.Get() is { } current ? current.LocalizedName : Somebody;
        if (action.type.IsNormalAttackAction())
        {
            WriteBattleLog($"{LocalizedName}가 {target}를 평타 시전");
        }
        else if (action.type == eActionType.SkillApply)
        {
            var skill = Tables.GetSkillData(action.skillId, action.skillLevel) is { } row ? Localization.Get(row.nameK) : null;
            WriteBattleLog($"{LocalizedName}가 {target}를 Lv{action.skillLevel} {skill}(seq{action.skillSeqIndex}) 시전");
        }
        else
        {
            WriteBattleLog($"{LocalizedName}가 {action.type} 시전");
        }
    }

    /// <summary>Logs the start or end of a status effect in Korean, but ChatManager discards the line.</summary>
    public void PrintBattleLog(CharStatusEffect effect)
    {
        if (!ShowsBattleLog || effect.statusEffect is not { } row)
            return;
        var attacker = GetZoneCharacterControl(effect.attackerzId) is { } actor ? actor.LocalizedName : "";
        var description = Localization.Get(row.desc);
        if (effect.IsDeleted())
        {
            WriteBattleLog($"{attacker}가 {description} 사라짐");
            return;
        }
        var debugBattleMsg = new StringBuilder($"{attacker}가 {LocalizedName}에게 {description} ");
        foreach (var unit in row.unitList)
            debugBattleMsg.Append($"(유닛{unit.type} {unit.value} {unit.amount})");
        WriteBattleLog(debugBattleMsg.ToString());
    }

    /// <summary>Logs the result of an action in Korean, but ChatManager discards the line.</summary>
    public void PrintBattleLog(ActionResult result, ZoneCharacterControl? attacker)
    {
        if (!ShowsBattleLog || !IsValidZcc(attacker))
            return;
        var outcome = result.type switch
        {
            eActionResultType.SkillDamage => $"{result.skillUnitId}으로 피해 {result.amount}",
            eActionResultType.NormalAttack => $"평타로 피해 {result.amount}",
            _ => result.type.ToString(),
        };
        WriteBattleLog($"{attacker.LocalizedName}({attacker.charAi.zId})가 {LocalizedName}({charAi.zId})를 {outcome}");
    }

    static void WriteBattleLog(string line) => ChatManager.Instance.SystemNotifyOnDebug("[전투] " + line);
}
