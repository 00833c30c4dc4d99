using VYRShareLib;
using ServerAction = VYRShareLib.Action;

namespace VYRClient;

// Handles the character's death, including its animation and the effect of its dropped items.
public partial class ZoneCharacterControl
{
    /// <summary>Values of the animator's parameter <see cref="eAniTrigger.Dead"/>. A death action from the server has the value in <c>skillId</c>.</summary>
    const int NotDead = 0, PlainDeath = 1, KnockBackDeath = 10;

    /// <summary>Runs when the death animation starts, and is then removed.</summary>
    public Action? onDeadAnimationEvent;

    /// <summary>Items that the character drops. The server sends them before the death.</summary>
    readonly List<Item> dropItemsForEffect = [];

    /// <param name="zId">id of this character; not used</param>
    public bool SetDropItemEffect(int zId, List<Item> items)
    {
        dropItemsForEffect.AddRange(items);
        return true;
    }

    public void ProcessDead(ServerAction action)
    {
        DeadRemoveStatusEffect();
        DeadModel(action);
        if (dropItemsForEffect.Count > 0)
            ZoneManager.Instance.PlayEffectLootItem(this, Transform.Position, charAi.Radius, dropItemsForEffect);
        dropItemsForEffect.Clear();
        var killerZid = action.zId2;
        const int Deaths = 1;
        EventManager.UnitDead(charAi.zId, charAi.charId, killerZid, charAi.characterStatData!.Base!.species, Deaths, charAi.level, charAi.GetMobGrade(),
            charAi.parentAreaId, charAi.IsUser(), charAi.guildName ?? "");
    }

    public void DeadModel(ServerAction action)
    {
        // Stops auto play from using skills on this character.
        isAlmostDead = true;
        ZonePlayer.Instance.OnCharacterRemove(charAi.zId);
        if (!charAi.IsAlive())
            return;
        var killer = GetZoneCharacterControl(action.zId2);
        NotifyPlayer(killer);

        charAi.locomotion.isCollider = false;
        funcAccelMove = null;
        charAi.locomotion.Stop(isNotify: false);
        UnRide();
        AnimateMove(0);
        // Plays the death animation. In a death action, skillId contains its number.
        if (mModel != null)
            PlayDeath(mModel, kind: action.skillId, killer);

        charAi.SetCharacterState(eCharacterState.Dead);
        ZoneManager.Instance.ChracterAiList.Remove(this);
        AliveEvent?.Invoke(eAliveEvent.Dead);
        // Passes a seed that selects the same last words for all players in a dungeon.
        DeadModelEvent?.Invoke(randomSeedValue: SeedOf(action), killer);
    }

    /// <summary>Dissolves the body of a dead monster. Does nothing for other characters.</summary>
    public static void ProcessDespawnEffect(ModelController model, bool isPlayer, bool isMonster)
    {
        if (!isPlayer && isMonster)
            model.mEffect?.PlayEffect((int)EffectManager.eEffectId.MatDead);
    }

    static string KillerName(ZoneCharacterControl? killer)
    {
        if (killer == null || killer.charAi.IsFieldObject())
            return "";
        return killer.charAi.IsUser() ? killer.GetCustomName() : killer.LocalizedName;
    }

    void NotifyPlayer(ZoneCharacterControl? killer)
    {
        var player = ZonePlayer.Instance;
        var isByPlayer = killer != null && killer.charAi.IsUser();
        // Kills in manor battles, sieges and free PvP areas do not count as murders.
        var isPeace = !ManorManager.instance.isInManorBattle && !IsSiegeTime && player.PCAreaPKType != eAreaPKType.FreePK;
        if (IsMyPC)
        {
            var isMurdered = isPeace && isByPlayer;
            if (isMurdered)
                PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_CharPKed);
            else if (killer != null && killer.charAi.IsMonster())
                PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_CharDie);
            player.OnDead(KillerName(killer), isMurdered);
            return;
        }
        var isOwnKill = isPeace && charAi.IsUser() && killer != null && killer.IsMyPC;
        if (isOwnKill)
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_CharPK);
        player.OnKill(showPvpNotice: isOwnKill);
    }

    void PlayDeath(ModelController model, int kind, ZoneCharacterControl? killer)
    {
        if (kind == KnockBackDeath && model.hasKnockDead && charAi.IsMonster() && killer != null)
        {
            // Selects how far the body is thrown back: 1 to 4 m, in most cases 4 m.
            var metres = Math.Clamp(ThreadSafeRandom.Instance.Next(100), 10, 40) * 0.1f;
            var away = (charAi.position - killer.charAi.position).Normalized();
            StartAccelMove((int)EaseType.EaseOutQuad, charAi.position + away * metres, tEnd: 1);
        }
        CancelSkillAnimation(model);
        PlayEffect((int)EffectManager.eEffectId.Fall);
        // Players have no knock-back death.
        var shownKind = kind == KnockBackDeath && charAi.IsUser() ? PlainDeath : kind;
        PlayAni(eAniTrigger.Dead, shownKind);
        var callback = onDeadAnimationEvent;
        onDeadAnimationEvent = null;
        callback?.Invoke();
    }
}
