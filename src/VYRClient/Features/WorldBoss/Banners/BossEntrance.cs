namespace VYRClient;

/// <summary>What comes with the banner of a boss: the ground shakes, and his name and life take the target's place, unless the player has picked somebody.</summary>
static class BossEntrance
{
    const float FarthestMetres = 40;

    public static void Begin()
    {
        if (!ZonePlayer.IsInstall || ZonePlayer.OwnCharacter is not { } own || own.Model is not { } model)
            return;
        EffectManager.PlayEffect((int)EffectManager.eEffectId.BossComes, model.Object);
        if (ZonePlayer.Instance.pickingZCC.Get() != null)
            return;
        var boss = ZoneManager.Instance.ZCCList.Where(static who => who.GetCharacterAi().IsBossMonster() && ZoneCharacterControl.IsValidAlive(who)).MinBy(Distance);
        if (boss != null && Distance(boss) < FarthestMetres)
            ZonePlayer.Instance.Pick(boss, isAuto: true, isInteraction: false);

        float Distance(ZoneCharacterControl who) => who.GetCharacterAi().Distance(own.GetCharacterAi());
    }
}
