/*
 * Each entry into a WeaponOut state stops the effects that earlier entries started, then plays the
 * one whose model prefix matches the animator's name.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays a sound when a character in the lobby draws its weapon.</summary>
public class AniStateLobby : StateBehaviour
{
    static readonly (string Model, int Effect)[] Voices = [("p_ziganM", 74902), ("p_zeruvM", 74908), ("p_humanF", 74904), ("p_ennF", 74906)];
    /// <summary>
    /// Static, so every lobby character shares these keys, and a new voice cuts off another
    /// character's.
    /// </summary>
    static readonly uint[] VoiceKeys = new uint[Voices.Length];

    public eAniTrigger aniType;

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer)
    {
        if (aniType != eAniTrigger.WeaponOut)
            return;
        for (var i = 0; i < Voices.Length; i++)
        {
            EffectManager.StopEffect(VoiceKeys[i]);
            // Stores 0 for rows that don't match.
            VoiceKeys[i] = animator.Name.StartsWith(Voices[i].Model, StringComparison.Ordinal) ? EffectManager.PlayEffect(Voices[i].Effect) : 0;
        }
    }
}
