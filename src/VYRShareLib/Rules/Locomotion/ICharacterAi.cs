namespace VYRShareLib;

/// <summary>A character that others have to step around.</summary>
public interface ICharacterAi
{
    Locomotion GetLocomotion();
}
