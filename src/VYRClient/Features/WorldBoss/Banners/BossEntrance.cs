/*
 * Plays one effect on the player's own model and a second one on the nearest living boss, if it is
 * close enough. PopupBossAppear calls Begin each time it is shown. Without an own character that
 * has a model, nothing plays.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays earthquake and fire effects when a boss is announced.</summary>
static class BossEntrance
{
    const float FarthestMetres = 40;

    public static void Begin()
    {
        if (!ZonePlayer.IsInstall || ZonePlayer.OwnCharacter is not { } own || own.Model is not { } model)
            return;
        EffectManager.PlayEffect((int)EffectManager.eEffectId.BossComes, model.Object);
        var boss = ZoneManager.Instance.ZCCList.Where(IsLivingBoss).MinBy(Distance);
        // A boss at exactly 40 still gets its effect. The player's effect has already started,
        // whether or not a boss is found.
        if (boss == null || Distance(boss) > FarthestMetres)
            return;
        if (boss.Model is { } bossModel)
            EffectManager.PlayEffect((int)EffectManager.eEffectId.BossStands, bossModel.Object);

        static bool IsLivingBoss(ZoneCharacterControl character) => character.GetCharacterAi().IsBossMonster() && ZoneCharacterControl.IsValidAlive(character);
        float Distance(ZoneCharacterControl character) => character.GetCharacterAi().Distance(own.GetCharacterAi());
    }
}
