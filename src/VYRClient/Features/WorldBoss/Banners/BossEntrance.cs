using VYRShareLib;

namespace VYRClient;

/// <summary>What comes with the banner of a boss: the ground shakes, and fire stands around him.</summary>
static class BossEntrance
{
    const float FarthestMetres = 40;

    /// <param name="charId">the row of a boss whose grade does not tell that he is one</param>
    public static void Begin(int charId = 0)
    {
        if (!ZonePlayer.IsInstall || ZonePlayer.OwnCharacter is not { } own || own.Model is not { } model)
            return;
        EffectManager.PlayEffect((int)EffectManager.eEffectId.BossComes, model.Object);
        var boss = ZoneManager.Instance.ZCCList.Where(who => IsBoss(who.GetCharacterAi()) && ZoneCharacterControl.IsValidAlive(who)).MinBy(Distance);
        if (boss == null || Distance(boss) > FarthestMetres)
            return;
        if (boss.Model is { } figure)
            EffectManager.PlayEffect((int)EffectManager.eEffectId.BossStands, figure.Object);

        bool IsBoss(CharacterAi who) => who.IsBossMonster() || who.charId == charId;
        float Distance(ZoneCharacterControl who) => who.GetCharacterAi().Distance(own.GetCharacterAi());
    }
}
