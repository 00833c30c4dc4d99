using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

// Loading state of the character's details, and its distance to the player.
public partial class ZoneCharacterControl
{
    const float SecondsBeforeSimple = 5;

    /// <summary>Squared distance to the player's character at the last calculation by <see cref="CalcDistanceFromPC"/>, and at the one before.</summary>
    public float distanceSqr, prevDistanceSqr;
    public float distanceTime, prevDistanceTime;

    /// <summary><see cref="distanceSqr"/> minus <see cref="prevDistanceSqr"/>; 0 after the first calculation. Negative if the character has come nearer.</summary>
    public float relativeDistance;

    eCharacterInfoState _charInfoState;

    /// <summary>Number of players whose <see cref="charInfoState"/> is not Simple. Includes the client's own player.</summary>
    public static int detailUserModelCount { get; internal set; }

    /// <summary>Number of further players whose details may be requested; below 0 if the limit is exceeded.</summary>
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

    /// <summary>Drops the character's details, such as its level, guild and equipment. The model stays.</summary>
    [PublicAPI]
    public void RevertSimple()
    {
        if (charInfoState == eCharacterInfoState.Simple)
            return;
        charInfo.ConvertToSimple();
        // Delays the next request for the details by some seconds.
        StartCoroutine(CoolDownDetail());
    }

    /// <summary>Returns the squared distance to the player's character, at least 1.</summary>
    /// <returns>the last calculated value if the player's character does not exist</returns>
    public float CalcDistanceFromPC()
    {
        var own = ZonePlayer.OwnCharacter;
        if (distanceTime == Clock.Time || own == null)
            return distanceSqr;
        prevDistanceSqr = distanceSqr;
        prevDistanceTime = distanceTime;
        distanceSqr = MathF.Max(Vector3.DistanceSquared(Transform.Position, own.Transform.Position), 1);
        distanceTime = Clock.Time;
        var isFirstTime = prevDistanceSqr == 0;
        var changeOfSquare = distanceSqr - prevDistanceSqr;
        relativeDistance = isFirstTime ? 0 : changeOfSquare;
        return distanceSqr;
    }

    /// <summary>Sets the state to Simple after <see cref="SecondsBeforeSimple"/>. <see cref="ZoneManager"/> can then request the character's details again.</summary>
    IEnumerator CoolDownDetail()
    {
        charInfoState = eCharacterInfoState.RequestDetail;
        yield return Waiters.Seconds(SecondsBeforeSimple);
        charInfoState = eCharacterInfoState.Simple;
    }
}
