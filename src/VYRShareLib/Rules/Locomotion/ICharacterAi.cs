namespace VYRShareLib;

/// <summary>A character that others walk around.</summary>
public interface ICharacterAi
{
    Locomotion GetLocomotion();
}
