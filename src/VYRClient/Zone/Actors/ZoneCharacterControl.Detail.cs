using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Only so many players are known in full at a time: the nearest ones.</summary>
public partial class ZoneCharacterControl
{
    const float SecondsBeforeSimple = 5;

    /// <summary>The squared distance to the player's character as <see cref="CalcDistanceFromPC"/> found it last, and before that.</summary>
    public float distanceSqr, prevDistanceSqr;
    public float distanceTime, prevDistanceTime;

    /// <summary>Below 0 while it comes nearer.</summary>
    public float relativeDistance;

    eCharacterInfoState _charInfoState;

    /// <summary>The players whose full record is here or asked for, the own one among them.</summary>
    public static int detailUserModelCount { get; internal set; }

    /// <summary>How many more there may be.</summary>
    public static int detailUserModelBufferCount { get; private set; }

    public eCharacterInfoState charInfoState
    {
        get => _charInfoState;
        set
        {
            if (value == _charInfoState)
                return;
            if (charAi.characterStatData is not null && charAi.IsUser())
            {
                if (_charInfoState == eCharacterInfoState.Simple)
                    detailUserModelCount++;
                else if (value == eCharacterInfoState.Simple)
                    detailUserModelCount--;
                if (GameManager.IsInstall)
                    detailUserModelBufferCount = GameManager.Instance.DetailCharacterLimit - detailUserModelCount;
            }
            _charInfoState = value;
        }
    }

    /// <summary>Drops the full record. The model stays.</summary>
    public void RevertSimple()
    {
        if (charInfoState == eCharacterInfoState.Simple)
            return;
        charInfo.ConvertToSimple();
        StartCoroutine(CoolDownDetail());
    }

    /// <summary>The squared distance to the player's character, at least 1. It is worked out once a frame.</summary>
    public float CalcDistanceFromPC()
    {
        var own = ZonePlayer.OwnCharacter;
        if (distanceTime == Clock.Time || own == null)
            return distanceSqr;
        prevDistanceSqr = distanceSqr;
        prevDistanceTime = distanceTime;
        distanceSqr = MathF.Max(Vector3.DistanceSquared(Transform.Position, own.Transform.Position), 1);
        distanceTime = Clock.Time;
        relativeDistance = prevDistanceSqr == 0 ? 0 : distanceSqr - prevDistanceSqr;
        return distanceSqr;
    }

    IEnumerator CoolDownDetail()
    {
        charInfoState = eCharacterInfoState.RequestDetail;
        yield return Waiters.Seconds(SecondsBeforeSimple);
        charInfoState = eCharacterInfoState.Simple;
    }
}
