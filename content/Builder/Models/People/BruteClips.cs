/*
 * Puts a monster's stance, idle and fighting clips into one list with four skill clips and passes
 * it to PersonClips.With. Both public methods end in the private With and differ only in stance
 * and idle clip, so a skill added there reaches ordinary monsters and leaders alike.
 */
using static Builder.Models.FightClips;

namespace Builder.Models;

/// <summary>Creates the animation clips of two-legged monsters, including those of their skills.</summary>
public static class BruteClips
{
    public static IEnumerable<Clip> With(IEnumerable<Clip> fighting) => With(IdlePoses.Prowling, IdlePoses.Fidget(IdlePoses.Prowling), fighting);

    /// <summary>Returns the clips of a monster that has its own idle stance and does not fidget.</summary>
    public static IEnumerable<Clip> Leader(string stance, IEnumerable<Clip> fighting) => With(stance, IdlePoses.Rest(stance, look: 26).Named("idle"), fighting);

    /// <summary>
    /// Two skills are retimed copies of the clips "skill3_1" and "attack4", taken from Blade and
    /// Fists whatever the fighting parameter holds. First throws if no clip has that name, so
    /// renaming either one makes this method fail for all monsters.
    /// </summary>
    static IEnumerable<Clip> With(string stance, Clip idle, IEnumerable<Clip> fighting) => PersonClips.With(
    [
        IdlePoses.Rest(stance, look: 26), idle, .. fighting,
        Blade().First(clip => clip.Name == "skill3_1").Retimed("wildSwing", newLength: 1.0f, poseAt: 0.42f, movesTo: 0.5f),
        Fists().First(clip => clip.Name == "attack4").Retimed("groundSlam", newLength: 2.5f, poseAt: 0.48f, movesTo: 2f),
        HeroClips.Hold("warCry", length: 0.9f, blow: 0.45f, Ready, "Pelvis.move 0 -20 -4, Spine 22, Head 12, ArmR 40 -40 0, ArmL 40 -40 0",
            "Pelvis.move 0 -6 6, Pelvis 0 0, Spine -14 0, Head -26 0, ArmR 20 30 80, ArmL 20 30 80, ForearmR 80, ForearmL 80").And(HeroClips.Tremble),
        HeroClips.Hold("graveChill", 1.0f, 0.5f, Ready, "Pelvis.move 0 0 -6, Spine -12, Head -20, ArmL 160 0 20, ForearmL 40",
            "Pelvis.move 0 -16 12, Pelvis 14 36, Spine 12, Head -20 -30, ArmL 90 30 0, ForearmL 4, HandL 50, FootL.move 3 0 32"),
    ]);
}
