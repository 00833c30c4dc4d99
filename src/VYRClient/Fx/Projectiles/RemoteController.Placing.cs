using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Calculates where the flight of a projectile starts and ends.
public partial class RemoteController
{
    /// <summary>Prepares a flight from one character to another.</summary>
    public void SetData(ModelController? zccFrom, ModelController? zccTo, bool damage, bool _normalEffect, int _bulletEffectID)
    {
        SetHitData(zccFrom, zccTo, damage, _normalEffect, _bulletEffectID);
        if (mRemoteData is not { } data || zccFrom == null || zccTo == null)
            return;
        mStartTs = FindBone(zccFrom.Object, data.startBone);
        mEndTs = FindBone(zccTo.Object, data.endBone);
        mStartPos = mStartTs.Position;
        mEndPos = mEndTs.Position;
        var hasEndBone = mEndTs != zccTo.Transform;
        // Ends the flight at its starting height if there is no endBone. Missiles still fly to the target's position.
        if (!hasEndBone)
            mEndPos.Y = mStartPos.Y;
        SetEnds(data, targetSize: CappedSize(zccTo));
    }

    /// <summary>Copies the start and the target of another projectile.</summary>
    public void SetData(RemoteController? remocon)
    {
        if (remocon == null || mRemoteData is not { } data)
            return;
        SetHitData(remocon.mFrom, remocon.mTo, remocon.mDamage, remocon.normalEffect, remocon.bulletEffectID);
        mStartTs = remocon.mStartTs;
        mEndTs = remocon.mEndTs;
        mStartPos = mStartTs != null ? mStartTs.Position : remocon.mStartPos;
        mEndPos = mEndTs != null ? mEndTs.Position : remocon.mEndPos;
        // Prepares the flight only if that of the other projectile is prepared. Otherwise, Play deletes this projectile.
        if (remocon._isPlaced)
            SetEnds(data, targetSize: mTo != null ? CappedSize(mTo) : 0);
    }

    /// <summary>Prepares a flight from a position to a character.</summary>
    [PublicAPI]
    public void SetData(Vector3 startPos, ModelController? zccTo, bool damage, bool _normalEffect, int _bulletEffectID)
    {
        SetHitData(from: null, zccTo, damage, _normalEffect, _bulletEffectID);
        if (mRemoteData is not { } data || zccTo == null)
            return;
        mStartTs = null;
        mEndTs = FindBone(zccTo.Object, data.endBone);
        mStartPos = startPos;
        mEndPos = mEndTs.Position;
        SetEnds(data, zccTo.GetModelSize());
    }

    /// <summary>Prepares a flight from one object to another.</summary>
    [PublicAPI]
    public void SetData(SceneObject? goFrom, SceneObject? goTo, bool damage, bool _normalEffect, int _bulletEffectID)
    {
        SetHitData(from: null, to: null, damage, _normalEffect, _bulletEffectID);
        if (mRemoteData is not { } data || goFrom == null || goTo == null)
            return;
        mStartTs = FindBone(goFrom, data.startBone);
        mEndTs = FindBone(goTo, data.endBone);
        mStartPos = mStartTs.Position;
        mEndPos = mEndTs.Position;
        SetEnds(data, targetSize: 0);
    }

    void SetHitData(ModelController? from, ModelController? to, bool damage, bool isNormal, int bullet)
    {
        _isPlaced = false;
        mFrom = from;
        mTo = to;
        mDamage = damage;
        normalEffect = isNormal;
        bulletEffectID = bullet;
    }

    /// <summary>Moves the flight's start and end by the offsets in the table row.</summary>
    /// <param name="targetSize">size of the target in metres, by which the flight ends earlier</param>
    void SetEnds(EffectRemoteData data, float targetSize)
    {
        var direction = (mEndPos - mStartPos).Normalized();
        mStartPos += direction * data.startDistance + ToWorldDirection(mStartTs, data.v3StartOffset);
        mEndPos += ToWorldDirection(mEndTs, data.v3EndOffset) - direction * (targetSize + data.endDistance);
        mDir = (mEndPos - mStartPos).Normalized();
        mDist = Vector3.Distance(mStartPos, mEndPos);
        _isPlaced = true;
    }

    /// <summary>Limits the target's size, because the projectile could otherwise fly backwards.</summary>
    float CappedSize(ModelController target) => MathF.Min(target.GetModelSize(), Vector3.Distance(mStartPos, mEndPos));

    static Vector3 ToWorldDirection(Transform? axes, Vector3 offset) => axes == null ? offset : axes.TransformDirection(offset);

    static Transform FindBone(SceneObject owner, string? name)
    {
        var bone = string.IsNullOrEmpty(name) ? null : owner.FindDeep(name);
        return bone == null ? owner.Transform : bone.Transform;
    }
}
