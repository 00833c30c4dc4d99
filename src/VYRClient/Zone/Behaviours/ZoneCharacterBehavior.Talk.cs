using Engine;
using VYRShareLib;

namespace VYRClient;

// Lines that monsters say in fights and when they die.
public partial class ZoneCharacterBehavior
{
    const int NoSeed = -1;

    float _lastTimeTalkBattleWord;

    static bool IsInDungeon => ZoneManager.Instance.GetCurrentZoneSettingData() is { } zone && zone.IsInstanceDungeon();

    MonsterTalkData? Lines => DataManager.Instance.loaderTalkTable?.GetMonsterTalkData(zoneCharControl.GetCharacterAi().charId);

    /// <summary>Shows a monster's last words. Outside dungeons, only its killer sees them.</summary>
    void OnDeadModel(int randomSeedValue, ZoneCharacterControl? enemy)
    {
        if (IsInDungeon)
            TalkDeadWord(randomSeedValue);
        else if (enemy != null && enemy.IsMyPC)
            TalkDeadWord(NoSeed);
    }

    void OnAttack(ZoneCharacterControl? targetZCC, int randomSeedValue) => TalkBattleWord(targetZCC, IsInDungeon ? randomSeedValue : NoSeed);

    public void TalkDeadWord(int randomSeed)
    {
        if (Lines?.deadTalks is not { Length: > 0 } lines)
            return;
        // Seeds the random numbers, so that all clients in a dungeon select the same line.
        Reseed(randomSeed);
        const int AlwaysFrom = MonsterTalkData.DeadTalkMinCountForPercent;
        // A monster with a single line says it only half of the time.
        var speaks = lines.Length >= AlwaysFrom || SharedRandom.Range(1, AlwaysFrom) <= lines.Length;
        if (speaks)
            SayOneOf(lines);
    }

    public void TalkBattleWord(ZoneCharacterControl? targetZCC, int randomSeed)
    {
        var talk = Lines;
        if (talk?.battleTalks is not { Length: > 0 } lines)
            return;
        var isForChaoOnly = talk.IsBattleTargetTypes(MonsterTalkData.BattleTargetTypes.Chao);
        var isChao = targetZCC != null && targetZCC.GetCharacterAi().IsUser() && targetZCC.GetCharacterAi().IsChao();
        if (isForChaoOnly && !isChao)
            return;
        if (_lastTimeTalkBattleWord > 0 && Clock.Time - _lastTimeTalkBattleWord <= talk.battleTalkCoolTime)
            return;
        // Seeds the random numbers, so that all clients in a dungeon select the same line.
        Reseed(randomSeed);
        // Rolls 1 to 99, so that monsters with a battleTalkPercent of 0 never speak.
        var roll = SharedRandom.Range(1, 100);
        if (roll > talk.battleTalkPercent)
            return;
        var hasSpoken = SayOneOf(lines);
        if (hasSpoken)
            _lastTimeTalkBattleWord = Clock.Time;
    }

    static void Reseed(int seed)
    {
        if (seed != NoSeed)
            SharedRandom.Seed(seed);
    }

    bool SayOneOf(string[] lines)
    {
        var key = lines[SharedRandom.Range(0, lines.Length)];
        if (string.IsNullOrEmpty(key))
            return false;
        zoneCharControl.ChatMsg(Localization.Get(key), eChatType.Normal);
        return true;
    }
}
