/*
 * Adds a speaker's name and portrait to the text card, both hidden until a caller sets them.
 */
namespace VYRClient;

/// <summary>A text with the portrait and name of the speaker.</summary>
public class CommonImageTextCard : CommonTextCard
{
    const string FaceFolder = "UI/Npc/";

    public override eCommonPopUpType CommonType => eCommonPopUpType.ImageText;

    public void SetCardNPCName(string? name)
    {
        SetVisible("lbl_npcname", !string.IsNullOrEmpty(name));
        SetLabel("lbl_npcname", name);
    }

    public void SetCardTexture(string? textureName)
    {
        // An empty name only hides the picture; the texture set before stays loaded in the widget.
        SetVisible("tex_npcface", !string.IsNullOrEmpty(textureName));
        if (!string.IsNullOrEmpty(textureName))
            SetTexture("tex_npcface", FaceFolder + textureName);
    }

    protected override void OnInit()
    {
        // The base call prepares the text label and its typewriter effect.
        base.OnInit();
        SetCardNPCName(null);
        SetCardTexture(null);
    }
}
