/*
 * Holds a character's state of detail, distance, billboard and ride model, with the calls that
 * spawn, move and animate it. The methods with empty bodies leave the character as it is.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZoneCharacterControl : ICharacterAi
{
    /// <summary>
    /// Static, so all characters share these two counts.
    /// </summary>
    public static int detailUserModelCount, detailUserModelBufferCount; // TODO(Actors)
    public uint createId; // TODO(Actors)
    public float distanceSqr; // TODO(Actors)
    public eCharacterInfoState charInfoState { get; set; } // TODO(Actors)
    public WorldCharacterBillBoard? uiBillboard { get; set; } // TODO(Actors)
    public ModelBase? rideModel { get; set; } // TODO(Actors)
    /// <summary>
    /// Static, so callers can pass null and get false.
    /// </summary>
    public static bool IsValidZcc(ZoneCharacterControl? zcc) => zcc != null; // TODO(Actors)
    public void SpawnNewCharacter(Character c, bool isMyPlayer, bool isSpawn) { } // TODO(Actors)
    public void ResetCharacter(Character c) { } // TODO(Actors)
    public void RespawnCharacter(Character c, eSpawnType spawnType) { } // TODO(Actors)
    /// <summary>
    /// Hands the component to the ResourceManager at once, whatever the delay.
    /// </summary>
    public void RemoveToPool(float delay) => ResourceManager.PushGameobject(this); // TODO(Actors)
    public void RevertSimple() { } // TODO(Actors)
    public void UpdateQuality() { } // TODO(Actors)
    /// <summary>
    /// Returns the stored distanceSqr without measuring, so it is 0 until someone sets the field.
    /// </summary>
    public float CalcDistanceFromPC() => distanceSqr; // TODO(Actors)
    public void MovePosition(VYRVector dest, bool isStop, bool isCorrection) { } // TODO(Actors)
    /// <summary>
    /// Returns false for every flight and moves nothing.
    /// </summary>
    public bool MoveFlight(int flightId, Vector3 rndPos, float elapsed) => false; // TODO(Actors)
    public void AnimateJump() { } // TODO(Actors)
    public void Ride(eCharacterState state) { } // TODO(Actors)
    public void ProcessAction(VYRShareLib.Action action) { } // TODO(Actors)
    public void ProcessCharacterUpdateEvent(CharacterUpdateEvent update) { } // TODO(Actors)
    public ZoneCharacterBehavior? GetZoneCharacterBehavior() => GetComponent<ZoneCharacterBehavior>(); // TODO(Actors)
}

/// <summary>
/// Simple has the value 0, so a new character starts with it.
/// </summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail } // TODO(Actors)
