using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a ranged attack, for example a flying arrow. The server decides whether it hits.</summary>
public partial class RemoteController : Component
{
    RemoteEffect? mEffect;
    EffectRemoteData? mRemoteData;
    Vector3 mStartPos, mEndPos, mDir;
    float mDist;
    Transform? mStartTs, mEndTs; // the objects at the start and the end of the flight
    ModelController? mFrom, mTo;
    /// <summary>Whether the start and the end of the flight are set. If not, <see cref="Play"/> deletes the effect.</summary>
    bool _isPlaced;

    /// <summary>Whether the hit does damage. Does not affect the projectile's flight.</summary>
    public bool mDamage { get; private set; }

    /// <summary>Whether the player takes part in the attack, as the attacker or the target.</summary>
    public bool normalEffect { get; private set; }

    public int bulletEffectID { get; private set; }

    /// <summary>Clears all data of the projectile's flight, so that the object can be reused.</summary>
    public void Init()
    {
        StopAllCoroutines();
        mEffect = null;
        mRemoteData = null;
        mStartPos = mEndPos = mDir = Vector3.Zero;
        mDist = 0;
        mStartTs = mEndTs = null;
        mFrom = mTo = null;
        _isPlaced = mDamage = normalEffect = false;
        bulletEffectID = 0;
    }

    public void Pop() => Object.SetActive(true);

    public void Push()
    {
        Init();
        EffectManager.AddChild(Object);
        Object.SetActive(false);
    }

    public void SetEffect(RemoteEffect rEffect)
    {
        mEffect = rEffect;
        mRemoteData = rEffect.mRemoteData;
        bulletEffectID = 0;
        normalEffect = false;
    }

    /// <summary>Starts the flight, or deletes the effect if no flight was prepared.</summary>
    public void Play()
    {
        if (!_isPlaced || mRemoteData is not { } data)
        {
            Delete();
            return;
        }
        Transform.Position = mStartPos;
        if (data.trackingDirection)
            LookAlong(mDir);
        switch (data.remoteType)
        {
            case eRemoteEffectType.Arrow:
                StartCoroutine(Arrow(data));
                break;
            case eRemoteEffectType.Missile:
                StartCoroutine(Missile(data));
                break;
            case eRemoteEffectType.Rain:
                StartCoroutine(Rain(data));
                break;
            case eRemoteEffectType.Chain:
                StartCoroutine(Chain(data));
                break;
        }
    }

    /// <summary>Ends the effect at its current position, and plays its impact effects.</summary>
    public void Finish() => mEffect?.Stop();

    [PublicAPI] public void Stop() => Finish();

    public void Delete() => mEffect?.Delete();

    void LookAlong(Vector3 direction)
    {
        if (direction != Vector3.Zero)
            Transform.Forward = direction;
    }
}
