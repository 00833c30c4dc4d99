namespace VYRShareLib;

/// <summary>The kind of an effect, which decides the class of its row.</summary>
public enum eEffectType
{
    None = 0,
    Link = 1, // plays others together
    Prefab = 2, // shows an object of its own
    Material = 3, // changes how the target looks
    Camera = 4,
    Sound = 5,
    Remote = 6, // flies from one character to another
    UI = 7, // shows an object on a widget
    Action = 8, // shakes the target or the camera
    Preload = 9,
    Animation = 10,
    __MAX__ = 11,
}
