using System.Collections;

namespace VYRClient;

// Removes the character, and returns the cleared actor to the pool.
public partial class ZoneCharacterControl
{
    /// <summary>Runs after <see cref="ZoneManager"/> has removed the character from its lists.</summary>
    /// <param name="delay">seconds; the name disappears after a quarter of this time, and the body after three quarters</param>
    public void RemoveToPool(float delay)
    {
        AliveEvent?.Invoke(eAliveEvent.DisappearPrepare);
        RemoveZonePetControl();
        if (ZonePlayer.IsInstall)
            ZonePlayer.Instance.OnCharacterRemove(charAi.zId);
        if (GetZoneCharacterBehavior() is { } behavior)
        {
            behavior.SetBehaviroDeleteModel();
            behavior.OnPushToPool();
        }
        if (delay > 0 && IsActiveAndEnabled)
            StartCoroutine(DelayedRemove(delay));
        else
            Remove();
    }

    public void Clear()
    {
        RemoveEventHandler();
        onDeadAnimationEvent = null;
        distanceTime = 0;
        distanceSqr = 0;
        relativeDistance = 0;
        prevDistanceTime = 0;
        prevDistanceSqr = 0;
        // Must run before charAi.Clear: the setter checks whether the character is a player.
        charInfoState = eCharacterInfoState.Simple;
        charAi.Clear(isRespawn: false);
        // Prevents selection as the player's next target, which is the character with the lowest aggroValue.
        aggroValue = float.MaxValue;
        IsMyPC = false;
        isServerSpawn = false;
        isAlmostDead = false;
        _isEnableRender = false;
        petCreated = false;
        updateLocomotion = false;
        rideCreateStep = eRideCreateStep.none;
        mModel = null;
        rideModel = null;
        effectIDRaceDmgBullet = 0;
        weaponBulletItemId = 0;
        equipedTitle = null;
        equipedNobleTitle = null;
        extraName = "";
        modelSize = 1;
        _flight = null;
        TargetCur.Reset();
        lastAttackZid = 0;
        lastTimeWithPC = 0;
        funcAccelMove = null;
        _zoneCharacterBehavior = null;
        dropItemsForEffect.Clear();
    }

    void Remove()
    {
        StopAllCoroutines();
        CloseLifeBarAndIndicator();
        Disappear();
        ReturnToPool();
    }

    /// <summary>Removes the name after a quarter of <paramref name="delay"/>, and the body after three quarters.</summary>
    IEnumerator DelayedRemove(float delay)
    {
        CloseLifeBarAndIndicator();
        // Avoids Waiters.Seconds, which would round the delay to tenths of a second.
        yield return new Engine.WaitSeconds(delay * 0.25f);
        Disappear();
        yield return new Engine.WaitSeconds(delay * 0.5f);
        ReturnToPool();
    }

    void CloseLifeBarAndIndicator()
    {
        if (_uiBillboard == null)
            return;
        _uiBillboard.CloseLifeBar();
        _uiBillboard.CloseIndicator();
    }

    void Disappear()
    {
        AliveEvent?.Invoke(eAliveEvent.DisappearUI);
        RemoveUIBillBoard();
        PlayRemoveEffect();
    }

    void PlayRemoveEffect()
    {
        if (!_isEnableRender || IsMyPC)
            return;
        ClearStatusEffect();
        if (mModel == null)
            return;
        // Removes a monster's weapons before its body disappears.
        if (charAi.IsMonster())
            mModel.UnEquipAllItem();
        if (charAi.IsDead())
            ProcessDespawnEffect(mModel, charAi.IsUser(), charAi.IsMonster());
    }

    void ReturnToPool()
    {
        RemoveController(eCharType.Ride);
        if (mModel != null)
            mModel.mEffect?.DeleteEffect();
        RemoveController();
        AliveEvent?.Invoke(eAliveEvent.DisappearClear);
        Clear();
        StopAllCoroutines();
        // Despite its name, PushHitObject accepts pooled objects of all kinds.
        ResourceManager.Instance.PushHitObject(Object);
    }
}
