/*
 * Supplies EffectClip with an effect id chosen by the character class in the actor's
 * CutsceneCharacterControl.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays the effect that is listed for the actor's character class.</summary>
public class CutsceneCharCtrlPlayEffectActionClip : EffectClip
{
    [TemplateData]
    public class ClassTypeEffectInfo
    {
        public eCharacterClassType charClassType;
        public int effectID;
    }

    public ClassTypeEffectInfo[] _classTypeEffectInfoList = [];

    public override string Info => "<i>'PlayEffect'</i>";

    protected override int EffectId
    {
        get
        {
            if (Actor == null || Actor.GetComponent<CutsceneCharacterControl>() is not { } control)
                return 0;
            // The first entry for the class wins. No entry gives 0, which plays no effect, as does
            // a missing actor or control above.
            return Array.Find(_classTypeEffectInfoList, entry => entry.charClassType == control.charClassType)?.effectID ?? 0;
        }
    }
}
