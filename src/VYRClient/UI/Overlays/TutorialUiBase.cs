namespace VYRClient;

/// <summary>An overlay that teaches the player something.</summary>
public abstract partial class TutorialUiBase : SceneSequenceUi;
