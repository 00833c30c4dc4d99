namespace VYRShareLib;

/// <summary>One entry of a talk with a townsman.</summary>
public partial class NPCTalkTriggerData
{
    public virtual string? portraitSmallTexture { get; set; }
    public virtual string? message { get; set; } // in the player's language
}
