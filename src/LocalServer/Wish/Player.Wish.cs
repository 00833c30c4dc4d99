namespace LocalServer;

public sealed partial class Player
{
    /// <summary>The item of a wish that came true; others hear of it once its owner has seen it.</summary>
    internal int UntoldWish { get; set; }
}
