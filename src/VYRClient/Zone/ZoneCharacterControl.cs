using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A character as it stands in the zone.</summary>
public partial class ZoneCharacterControl : Component
{
    readonly CharacterAi charAi = new();

    /// <summary>None until the first model has loaded.</summary>
    public ModelController? Model { get; set; }

    public bool IsMyPC { get; set; }
    public bool IsFlight => charAi.GetCharacterState() == eCharacterState.Flight;
    public bool IsRide => charAi.GetCharacterState() == eCharacterState.Ride;

    public CharacterAi GetCharacterAi() => charAi;
    public Locomotion GetLocomotion() => charAi.locomotion;

    /// <summary>Puts the character back on the ground below or above it.</summary>
    public void UpdateCharacterAltitudeForce() { }
}
