/*
 * Builds the full clip sets of the four classes and the smaller set of the loading placeholder.
 * Each class method takes a fighting set from FightClips, adds nine skill clips and passes both to
 * Hero, which joins them with idle, running, gesture and shape-shift clips and hands the list to
 * PersonClips.With. Skills are written as pose strings at times in seconds: Keyed takes the times
 * directly, Hold and Volley work them out from the moment of a blow or shot, and Retimed shifts a
 * moment of a fighting clip. Where a key pose is not enough, And applies a function of the clip's
 * phase on top. The methods share no mutable state, only the constant Tucked and the helpers.
 */
using System.Numerics;
using static Builder.Models.Clip;
using static Builder.Models.FightClips;

namespace Builder.Models;

/// <summary>Animation clips of the four classes. The timing of skill clips matches the table SkillUnit.</summary>
public static class HeroClips
{
    /// <summary>
    /// Used at the top of the leaps in earthshaker, skyfall and moonlessNight. It sets
    /// FeetOffGround to 1, so the key that lands has to set it back to 0, as Landed does and as
    /// moonlessNight does with a prefix. The height is left out because each leap adds its own
    /// Pelvis.move.
    /// </summary>
    const string Tucked = "FeetOffGround 1, LegL 64, LegR 30, ShinL 84, ShinR 70";

    /// <summary>
    /// Two skills are retimed from the heavy attacks; the other seven are posed from HeavyReady.
    /// The spacing of the keys gives the weight: in skyfall the middle number of Pelvis.move sinks
    /// only from 120 to 104 between 0.32 s and 0.47 s, then drops to -42 by 0.60 s, so the body
    /// hangs and then crashes down.
    /// </summary>
    public static IEnumerable<Clip> Warrior()
    {
        // Keyed by name because attack4 and attack1 are looked up below. Two clips of the same
        // name in Heavy would make ToDictionary throw, and renaming either attack there would make
        // the lookup throw.
        var own = Heavy().ToDictionary(clip => clip.Name);
        var stance = HeavyReady;
        // Poses in the format of Pose.Read.
        const string Raised = "LeftGrip 1 -16, Spine -16, Chest -10, Head 2, ArmR 168 -14 0, ForearmR 64, HandR 24";
        // Omits Pelvis.move and Cape1, which each landing adds itself. Both leaps use the pose for
        // two keys in a row, so the warrior stays down while the body rises a little: from -40 to
        // -36 in earthshaker and from -42 to -38 in skyfall.
        const string Landed = "FeetOffGround 0, LeftGrip 0 -16, ArmL -30 10 46, ForearmL 36, Pelvis 30 -2, Spine 26, Chest 12, Head -34, ArmR 56 -22 0, ForearmR 10, HandR -44, FootL.move 7 0 34, FootR.move 8 0 -22, FootR -30 20";
        // Says nothing of the arms, so unshakenWall appends its own values for the right arm and
        // the cape.
        const string Braced = "Pelvis.move 0 -22 0, Pelvis 8 0, Spine 8 0, Chest 0 0, Head -10 0, FootL.move 14 0 6, FootR.move 14 0 -6, FootR 0 20";
        // Ends battleRage as it stands and tauntingShout with a deeper lean and other arm angles
        // laid over it by Pose.Change. Both wind-ups already set LeftGrip to 0, so the grip has
        // been given up before this pose spreads the arms.
        const string Roaring = "LeftGrip 0, Pelvis.move 0 -8 4, Pelvis -4 0, Spine -16 0, Chest -12 0, Head -24 0, ArmR -10 30 56, ForearmR 50, ArmL -10 30 56, ForearmL 70, FootL.move 12 0 8, FootR.move 12 0 -8, Cape1 30";
        // Retimed moves the moment at poseAt to movesTo: the blow at 0.46 s in attack4 falls at
        // 0.55 s in splittingBlow. The extra dip of wideCleave follows half a sine, so it is 0 at
        // both ends, where a jump would show, and -8 at the middle. In charge, LegL goes from 60
        // to 0 while LegR goes from -10 to 60 between the first two keys, which makes one running
        // stride before the ram at 0.35 s.
        return Hero(own.Values, IdlePoses.Broad + ", ArmR 0 0 8, ForearmR 26 8, HandR -14, " + IdlePoses.LeftFistOnHip, carrying: "ArmR 38 -6 14, ForearmR 118, HandR 6", upright: "",
            own["attack4"].Retimed("splittingBlow", newLength: 1.0f, poseAt: 0.46f, movesTo: 0.55f),
            own["attack1"].Retimed("wideCleave", newLength: 1.0f, poseAt: 0.41f, movesTo: 0.55f).And((phase, pose) => pose.MoveFurther("Pelvis", 0, -8 * MathF.Sin(phase * MathF.PI))),
            Hold("shieldOath", length: 0.9f, blow: 0.45f, stance, "Pelvis.move 0 -12 -2, ArmR 20 -20 0, ForearmR 60",
                "Pelvis.move 0 -1 0, Pelvis 0 4, Spine -3 0, Chest -4 0, Head 8 0, ArmR 52 -34 0, ForearmR 58, HandR -20"),
            Hold("unshakenWall", 0.9f, 0.45f, stance, "Pelvis.move 0 0 -2, Spine -8, ArmR 110 -24 0, ForearmR 30, HandR -100", Braced + ", ArmR 58 -30 0, ForearmR 24, HandR -158, Cape1 26"),
            Keyed("charge", 0.5f, stance,
                (0.10f, "FeetOffGround 0.5, Pelvis.move 0 -16 10, Pelvis 30 44, Spine 10, Head -30 -40, ArmR -8 -10 6, ForearmR 96, HandR -30, LegL 60, ShinL 60, LegR -10, ShinR 50, Cape1 60"),
                (0.26f, "FeetOffGround 0.5, Pelvis.move 0 -14 14, Pelvis 30 44, Head -30 -40, ArmR -10 -10 6, ForearmR 98, LegL 0, ShinL 60, LegR 60, ShinR 60, Cape1 64"),
                (0.35f, "FeetOffGround 0, Pelvis.move 0 -22 24, Pelvis 14 -8, Head -18 14, ArmR 74 -24 0, ForearmR 6, HandR -80, FootL.move 3 0 48, FootR -34 20, Cape1 30")),
            Hold("tauntingShout", 1.0f, 0.4f, stance, "LeftGrip 0, Pelvis.move 0 -8 -8, Spine -12, Head -10, ArmL 40 -50 0, ForearmL 110",
                Pose.Change(Roaring, "Pelvis.move 0 -16 10, Pelvis 14 0, Spine 12 0, Head -30 0, ArmR -30 20 40, ArmL -30 20 40")),
            Keyed("earthshaker", 1.2f, stance,
                (0.12f, "FeetOffGround 0, Pelvis.move 0 -22 -4, Pelvis 14 10"),
                (0.31f, $"{Tucked}, Pelvis.move 0 34 4, Pelvis -8 0, {Raised}"),
                (0.46f, $"{Landed}, Pelvis.move 0 -40 12, Cape1 60"),
                (0.88f, $"{Landed}, Pelvis.move 0 -36 12, Cape1 10")),
            Hold("battleRage", 1.2f, 0.45f, stance, "LeftGrip 0, Pelvis.move 0 -26 -4, Pelvis 20 0, Spine 24, Head 14, ArmR 40 -40 0, ArmL 40 -40 0, ForearmL 110", Roaring).And(Tremble),
            Keyed("skyfall", 1.1f, stance,
                (0.10f, "FeetOffGround 0, Pelvis.move 0 -26 -4, Pelvis 18 10"),
                (0.32f, $"{Tucked}, Pelvis.move 0 120 0, Pelvis -14 0, {Raised}, Cape1 -4"),
                (0.47f, $"{Tucked}, Pelvis.move 0 104 8, Pelvis 6 0, {Raised}, Cape1 50"),
                (0.60f, $"{Landed}, Pelvis.move 0 -42 14, Cape1 80"),
                (0.85f, $"{Landed}, Pelvis.move 0 -38 14, Cape1 10")));
    }

    /// <summary>
    /// The skills are chained from a few shared poses, so changing one constant alters several
    /// clips. Crossed followed by Spread is the recurring cut: twinDance, behindYou and
    /// moonlessNight all close the arms and then fling them open.
    /// </summary>
    public static IEnumerable<Clip> Assassin()
    {
        // A dictionary, so that attack2 can be replaced and attack3 looked up by name.
        // ToDictionary throws if Blade holds two clips of the same name.
        var own = Blade().ToDictionary(clip => clip.Name);
        // Poses in the format of Pose.Read.
        const string Right = "Pelvis.move 0 -16 14, Pelvis 10 -14, Chest 6 -24, Head -12 32, ArmR 70 -36 0, ForearmR 10, HandR -50, ArmL 20 20 50, ForearmL 80, HandL 0, FootL.move 3 0 32";
        // Swaps the arm values of Right and turns the body the other way, with the same step of
        // the left foot. The head turns against pelvis and chest to keep the face near the front:
        // 40 + 24 - 56 = 8 here, and -14 - 24 + 32 = -6 in Right. Change the three together.
        const string Left = "Pelvis.move 0 -16 14, Pelvis 10 40, Chest 6 24, Head -12 -56, ArmL 70 -36 0, ForearmL 10, HandL -50, ArmR 20 20 50, ForearmR 80, HandR 0, FootL.move 3 0 32";
        // Does not set FeetOffGround, so moonlessNight puts that in front where the pose starts or
        // ends its leap.
        const string Crossed = "Pelvis.move 0 -26 -2, Pelvis 18 0, Spine 16 0, Chest 0 0, Head -14 0, ArmR 66 -52 0, ArmL 74 -52 0, ForearmR 76, ForearmL 76";
        // Listed for two keys in a row in twinDance (0.65 s and 0.78 s) and moonlessNight (0.70 s
        // and 0.88 s), which holds the finished cut for a moment before the clip returns to rest.
        const string Spread = "Pelvis.move 0 -26 20, Pelvis 24 0, Spine 12 0, Chest 0 0, Head -28 0, ArmR 20 20 76, ArmL 20 20 76, ForearmR 6, ForearmL 6, HandR -50, HandL -50, FootL.move 3 0 44, FootR -34 20, Cape1 24";
        // Has no Pelvis channels, because bladeStorm adds the turn to each key itself. From -90 at
        // 0.30 s to -990 at 0.90 s the body turns 900 degrees, two and a half turns in 0.6 s.
        const string Whirling = "FeetOffGround 0.8, Chest 0 -10, ArmR 20 10 84, ArmL 20 10 84, ForearmR 4, ForearmL 4, HandR -70, HandL -70, LegL 30, ShinL 60, LegR 6, ShinR 20, Cape1 70";
        // Replaces the entry before own.Values goes to Hero, so the assassin gets this second
        // attack in place of Blade's. The key and the name given to Keyed have to be the same
        // text, as nothing else ties them together. Left is reached at 0.27 s and held until 0.38
        // s.
        own["attack2"] = Keyed("attack2", 0.62f, Ready, (0.14f, "Pelvis.move 0 -9 0, Pelvis 4 -14, Chest 0 -22, Head 0 30, ArmL 96 24 36, ForearmL 86"), (0.27f, Left), (0.38f, Left));
        // Angles in bladeStorm keep counting past a full turn instead of wrapping. A last key of
        // 24 would show the same facing as -1056 but would spin the body back through all three
        // turns. The last key therefore lies at the clip's full length, 1.2 s, and holds the
        // stance with only the pelvis angle changed.
        return Hero(own.Values, IdlePoses.Coiled, carrying: "ArmR -46 0 16, ArmL -46 0 16, ForearmR 26, ForearmL 26, HandR -70, HandL -70", upright: "",
            // Reuses attack3 for vitalStab, with the thrust at 0.29 s instead of 0.28 s.
            own["attack3"].Retimed("vitalStab", newLength: 0.7f, poseAt: 0.28f, movesTo: 0.29f),
            Keyed("twinDance", 1.0f, Ready,
                (0.12f, "Pelvis 0 44, Chest 0 18, Head 0 -50, ArmR 110 20 30, ForearmR 84"), (0.25f, Right), (0.45f, Left), (0.55f, Crossed), (0.65f, Spread), (0.78f, Spread)),
            Hold("intoShadow", length: 0.9f, blow: 0.45f, Ready, windUp: "Pelvis.move 0 0 0, ArmR 130 0 20, ForearmR 50, Head -10",
                pose: Pose.Change(Crossed, "Pelvis.move 0 -44 -6, Pelvis 30 0, Head 10 0")),
            Hold("blindingSand", 0.9f, 0.34f, Ready, "Pelvis.move 0 -38 0, Pelvis 34 0, Spine 20, Head -34, ArmL 46 0 10, ForearmL 6",
                "Pelvis.move 0 -12 12, Pelvis 4 44, Spine -4, Chest 0 16, Head -4 -54, ArmL 104 -20 0, ForearmL 8, HandL 30, ArmR -20 0 20, FootL.move 3 0 30"),
            Hold("venomedEdge", 1.0f, 0.42f, Ready, "Pelvis.move 0 -24 -6, Pelvis 14 50, Head -10 -50, ArmR -40 0 20, ForearmR 30, HandR -30",
                "Pelvis.move 0 0 16, Pelvis -4 -24, Spine -10 -8, Head -6 30, ArmR 140 -20 0, ForearmR 26, HandR -30, ArmL -20 0 30, FootL.move 3 0 34, FootR -34 20, Cape1 30"),
            Keyed("behindYou", 0.45f, Ready, (0.08f, Pose.Change(Crossed, "Pelvis 44 0, Head -44 0, Cape1 20")), (0.17f, Pose.Change(Crossed, "Pelvis 40 0, Head -40 0")), (0.25f, Spread)),
            Keyed("bladeStorm", 1.2f, Ready,
                (0.14f, "FeetOffGround 0, Pelvis.move 0 -18 0, Pelvis 6 70, ArmR 50 -40 0, ArmL 50 -40 0"),
                (0.30f, Whirling + ", Pelvis.move 0 2 0, Pelvis 4 -90"),
                (0.90f, Whirling + ", Pelvis.move 0 8 0, Pelvis 4 -990"),
                // -1056 degrees are three full turns from the 24 degrees of the stance.
                (1.02f, "FeetOffGround 0, Pelvis.move 0 -20 0, Pelvis 10 -1056"),
                (1.2f, Pose.Change(Ready, "Pelvis 2 -1056"))),
            Hold("deathMark", 1.2f, 0.46f, Ready, "Pelvis.move 0 -2 -4, Head 4, ArmR 60 -60 0, ForearmR 120",
                "Pelvis.move 0 -4 4, Pelvis 0 -30, Spine -4 -8, Head 4 44, ArmR 88 40 0, ForearmR 2, HandR -84, ArmL -16 0 10, ForearmL 20, FootR.move 3 0 20, FootL.move 3 0 -10"),
            Keyed("moonlessNight", 1.1f, Ready,
                (0.12f, "FeetOffGround 0, " + Crossed),
                (0.32f, Tucked + ", Pelvis.move 0 64 4, Pelvis -8 0, Spine -12, ArmR 160 0 30, ArmL 160 0 30, ForearmR 60, ForearmL 60"),
                (0.45f, "FeetOffGround 0, " + Pose.Change(Crossed, "Pelvis.move 0 -36 12, ForearmR 14, ForearmL 14, Cape1 40")),
                (0.58f, Crossed), (0.70f, Spread), (0.88f, Spread)));
    }

    /// <summary>
    /// The five skills that shoot use Volley, which supplies the arm movement, so they pass only
    /// body changes and release times. The other four are posed with Keyed or Hold from BowReady.
    /// </summary>
    public static IEnumerable<Clip> Archer()
    {
        // Poses in the format of Pose.Read.
        const string Kneeling = "Pelvis.move 0 -40 0, FootL.move 2 0 34, FootR.move 4 0 -30, FootR -50 40";
        // The sway in arrowFan multiplies two sines: about -24 at phase 0.25, 0 at 0.5, where the
        // arrow leaves, and about 24 at 0.75, so the aim sweeps to one side and then the other.
        // The clamp in starpiercer keeps the push at 0 for the first half. The shot at 0.55 s of
        // 1.1 s is exactly phase 0.5, so the recoil starts with the release, peaks at -18 at phase
        // 0.75 and is gone at the end. Moving that shot or changing the length breaks this match.
        return Hero(Bow(), $"{IdlePoses.Light}, {IdlePoses.BowInLeft}, {IdlePoses.RightFistOnHip}", carrying: "ArmL 14 0 14, ForearmL 50", upright: "L",
            Volley("aimedShot", length: 1.0f, Kneeling, 0.5f),
            // "LevelL" is how upright the left hand holds the bow, from 0 to 1.
            Volley("arrowFan", 1.0f, "LevelL 0, Pelvis.move 0 -16 0", 0.5f).And((phase, pose) => pose.Add("Spine", 0, -34 * MathF.Sin(phase * MathF.Tau) * MathF.Sin(phase * MathF.PI))),
            Keyed("withTheWind", 0.9f, BowReady,
                (0.15f, "FeetOffGround 0, Pelvis.move 0 -18 0, Pelvis 6 50"),
                (0.45f, "FeetOffGround 1, Pelvis.move 0 26 0, Pelvis 0 -150, Head -14, ArmR 30 0 110, ArmL 20 0 70, ForearmR 10, ForearmL 10, LegL 50, ShinL 90, LegR 0, ShinR 10, Cape1 60"),
                // -336 degrees are a full turn from the 24 degrees of the stance.
                (0.70f, "FeetOffGround 0, Pelvis.move 0 -16 0, Pelvis 6 -336"),
                (0.9f, Pose.Change(BowReady, "Pelvis 2 -336"))),
            Volley("rootSnare", 0.9f, "LevelL 0.6, Spine 0 14 22, Head 10 -70", 0.45f),
            Hold("frostTrap", length: 1.0f, blow: 0.5f, BowReady, "Pelvis.move 0 -16 -8, Pelvis 10 44, Head -6 -40, ArmR -56 0 14, ForearmR 20",
                "Pelvis.move 0 -32 16, Pelvis 24 -16, Spine 12, Head -26 16, ArmR 84 0 0, ForearmR 8, HandR 20, ArmL -10 0 40, FootL.move 3 0 40, FootR -40 20, Cape1 30"),
            Hold("quarry", 1.0f, 0.3f, BowReady, "Head 4, ArmR 60 -20 10, ForearmR 130",
                "Pelvis.move 0 -6 6, Pelvis 2 -20, Head 0 30, ArmR 94 30 0, ForearmR 2, HandR -10, ArmL 0 0 20, ForearmL 30"),
            Volley("arrowRain", 1.4f, "LevelL 1, HandL 40, Pelvis.move 0 -14 -4, Spine 0 14 -24, Chest 0 20 -18, Head -16 -66", 0.5f, 0.7f, 0.9f, 1.1f),
            Hold("hawksEye", 1.2f, 0.45f, BowReady, "Pelvis.move 0 -14 0, Spine 12, Head 14, ArmR 40 -40 0, ForearmR 110",
                "Pelvis.move 0 0 2, Pelvis -2 0, Spine -10, Head -24 0, ArmL 160 0 16, ForearmL 8, ArmR 0 20 50, ForearmR 20, Cape1 24"),
            Volley("starpiercer", 1.1f, "Pelvis.move 0 -26 0, FootL.move 4 0 42, FootR.move 4 0 -38, Cape1 44", 0.55f)
                .And((phase, pose) => pose.MoveFurther("Pelvis", 0, 0, -18 * MathF.Sin(Math.Clamp(phase * 2 - 1, 0, 1) * MathF.PI))));
    }

    /// <summary>
    /// Staff goes to Hero directly, with no dictionary, because no staff attack is looked up or
    /// replaced. All nine skills start from the same stance.
    /// </summary>
    public static IEnumerable<Clip> Sorcerer()
    {
        var stance = StaffReady;
        // Poses in the format of Pose.Read.
        const string Gathering = "Pelvis.move 0 -16 -4, Pelvis 12 6, Spine 14, Head 10, ArmR 36 -16 0, ForearmR 76, ArmL 40 -36 0, ForearmL 96";
        // Raises only the right arm. Skills that want the left one up as well override ArmL
        // through Pose.Change, as fallingStar does with 156 and then 166.
        const string Skyward = "Pelvis.move 0 1 2, Pelvis -4 0, Spine -12, Chest -8, Head -22 0, ArmR 160 0 12, ForearmR 10, ArmL 0 20 46, ForearmL 16, Cape1 20";
        // Leaves out Pelvis.move so that it serves on the ground and in the air: healingLight puts
        // 1 in front as the height, stormCrown 36 and later 34.
        const string Open = "Pelvis -2 0, Spine -10 0, Chest -8 0, Head -16 0, ArmR 50 40 50, ForearmR 26, ArmL 50 40 50, ForearmL 20, HandL 30, Cape1 30";
        // A prefix, not a whole pose: it ends with a comma so that the rest can follow directly.
        // The last key of stormCrown sets FeetOffGround back to 0 for the landing.
        const string Floating = "FeetOffGround 1, LegR 4, LegL 20, ShinR 12, ShinL 44, FootR -40, FootL -40, ";
        // Held from 0.9 s to 1.12 s in fallingStar. For lightning the left arm is drawn back by
        // Pose.Change, so only the staff arm strikes.
        const string Thrown = "Pelvis.move 0 -18 14, Pelvis 16 0, Spine 14, Head -22 0, ArmR 78 0 0, ForearmR 12, HandR -50, ArmL 74 0 10, ForearmL 8, HandL 40, FootL.move 3 0 34, Cape1 36";
        // For the Hold skills only the blow is given, and the other keys follow from it: fireball
        // winds up at 0.55 * 0.58 = 0.319 s, strikes at 0.55 s and holds until 0.775 s, halfway to
        // the end. In sealingRune the first three keys move only the left arm from side to side
        // like strokes of writing, and the key at 0.50 s pushes the palm forward.
        return Hero(Staff(), $"{IdlePoses.Tall}, {IdlePoses.StaffInRight}, ArmL 24 -12 8, ForearmL 70, HandL 20", carrying: "ArmR 16 0 12, ForearmR 56", upright: "R",
            Hold("fireball", length: 1.0f, blow: 0.55f, stance, "Pelvis.move 0 -12 -8, Pelvis 0 -30, Chest 0 -20, Head 0 44, ArmL -30 10 30, ForearmL 100",
                "Pelvis.move 0 -16 16, Pelvis 10 44, Chest 4 14, Head -12 -52, ArmL 90 50 0, ForearmL 2, HandL 60, ArmR -10 0 24, FootL.move 3 0 36, Cape1 34"),
            Hold("lightning", 1.0f, 0.55f, stance, Skyward, Pose.Change(Thrown, "ArmL -20 0 30, ForearmL 30, HandL 0")),
            Hold("starlightVeil", 0.9f, 0.45f, stance, Gathering, "Pelvis.move 0 -1 0, Pelvis 0 0, Spine -4 0, Head 6 0, ArmR 62 -26 0, ForearmR 40, ArmL 150 -10 10, ForearmL 50, Cape1 16"),
            Hold("healingLight", 0.9f, 0.55f, stance, Gathering, "Pelvis.move 0 1 2, " + Open),
            Hold("frostRing", 1.0f, 0.5f, stance, Pose.Change(Skyward, "ArmR 124 0 6, ForearmR 40"),
                "Pelvis.move 0 -36 2, Pelvis 18 0, Spine 14, Head -8 0, ArmR 56 0 4, ForearmR 30, ArmL 10 10 70, ForearmL 8, FootL.move 8 0 22, FootR -36 20, Cape1 56"),
            Keyed("sealingRune", 1.0f, stance,
                (0.14f, "Pelvis 0 36, Head 0 -30, ArmL 118 24 0, ForearmL 24"), (0.26f, "ArmL 84 -6 0, ForearmL 24"), (0.38f, "ArmL 70 56 0, ForearmL 70"),
                (0.50f, "Pelvis.move 0 -12 12, ArmL 92 30 0, ForearmL 2, HandL 64, Cape1 22"), (0.74f, "Pelvis.move 0 -12 11, Pelvis 0 36, Head 0 -30, ArmL 90 30 0, ForearmL 4, HandL 60")),
            Keyed("fallingStar", 1.4f, stance, (0.2f, Gathering), (0.48f, Pose.Change(Skyward, "ArmL 156 0 20")), (0.76f, Pose.Change(Skyward, "Spine -18, ArmL 166 0 14")), (0.9f, Thrown), (1.12f, Thrown)),
            Keyed("blizzard", 1.6f, stance, (0.22f, Gathering), (0.5f, Pose.Change(Skyward, "ArmL 110 20 40")), (1.38f, Pose.Change(Skyward, "ArmL 110 20 40"))).And((phase, pose) =>
            {
                // Fades the sway in and out: 0 at phase 0 and 1, full at 0.5. Without it the staff
                // would jerk where the clip starts and ends.
                var strength = MathF.Sin(phase * MathF.PI);
                // The third number runs 0.25 behind the first, so the two do not peak together and
                // the hand circles instead of swinging along one line.
                pose.Add("HandR", 26 * strength * Gait.Wave(phase * 5.33f), 0, 26 * strength * Gait.Wave(phase * 5.33f - 0.25f));
                // Uses the same wave arguments as the hand, so the body sways in step with the
                // staff, only much less: 4 and 5 against 26. Change the 5.33 in both lines or they
                // drift apart.
                pose.Add("Spine", 4 * strength * Gait.Wave(phase * 5.33f), 0, 5 * strength * Gait.Wave(phase * 5.33f - 0.25f));
            }),
            Keyed("stormCrown", 1.3f, stance,
                (0.2f, "FeetOffGround 0, " + Gathering), (0.5f, Floating + "Pelvis.move 0 36 0, " + Open),
                (0.75f, Floating + Pose.Change(Skyward, "Pelvis.move 0 46 0, ArmL 156 0 20")), (1.0f, Floating + "Pelvis.move 0 34 0, " + Open), (1.18f, "FeetOffGround 0, Pelvis.move 0 -14 0")));
    }

    /// <summary>Returns the clips of the placeholder that is shown while another player's model loads.</summary>
    public static IEnumerable<Clip> StandIn() => PersonClips.With([.. Runs(carrying: "", upright: ""), .. Blade()]);

    /// <summary>Returns a clip that winds up, reaches a pose at the time <paramref name="blow"/> and holds it.</summary>
    public static Clip Hold(string name, float length, float blow, string stance, string windUp, string pose) =>
        Keyed(name, length, stance, (blow * 0.58f, windUp), (blow, pose), (float.Lerp(blow, length, 0.5f), pose));

    /// <summary>
    /// Adds a quick shake to the chest on top of the keyed pose, changing the pose in place. The
    /// slow sine limits it: nothing at phase 0 and 1, at most about 1.13 at phase 0.25 and 1.6 in
    /// the middle. The signature fits And, which battleRage uses.
    /// </summary>
    public static void Tremble(float phase, Pose pose) => pose.Add("Chest", 0, 0, 1.6f * Gait.Wave(phase * 11) * MathF.Sin(phase * MathF.PI));

    /// <param name="rest">Idle stance of the class.</param>
    /// <param name="carrying">Pose of the arms while running with a drawn weapon.</param>
    /// <param name="upright">"R" or "L" if that hand carries something long, which must stay upright.</param>
    static IEnumerable<Clip> Hero(IEnumerable<Clip> fighting, string rest, string carrying, string upright, params Clip[] skills) => PersonClips.With(
    [
        IdlePoses.Rest(rest, look: 14), IdlePoses.Glance(rest), .. Runs(carrying, upright), .. fighting, .. skills, .. Gestures.All(),
        Hold("shapeShift", length: 1.0f, blow: 0.45f, PersonClips.Relaxed, "Spine -14, Head -30, ArmR 20 0 60, ArmL 20 0 60",
            "Pelvis.move 0 -42 -6, Pelvis 50, Spine 20, Head -46, ArmR 70, ArmL 70, FootR.move 8 0 -12, FootL.move 8 0 4"),
    ], upright);

    /// <summary>Returns the clips for running in peace ("jog") and in battle with a drawn weapon ("run").</summary>
    /// <param name="upright">Hand whose weapon stays upright: "R" or "L", or empty for none.</param>
    static Clip[] Runs(string carrying, string upright)
    {
        // Read once and captured by the run clip's function below, which only reads it. Writing to
        // it there would carry over from one evaluation to the next.
        var arms = Pose.Read(carrying);
        return
        [
            Gait.Sprint("jog", 0.667f, lean: 7),
            Gait.Sprint("run", 0.6f, lean: 17).And((_, pose) =>
            {
                // Touches only the channels named in the carrying pose. Legs, spine and any arm
                // channel not named keep the movement of the sprint.
                foreach (var channel in arms.Channels)
                {
                    // Adds a little of the sprint's arm swing to the carrying pose.
                    var swing = channel.StartsWith("Arm", StringComparison.Ordinal) ? pose[channel] * 0.16f : Vector3.Zero;
                    // Overwrites the sprint's value, so the swing has to be taken from it first.
                    // If the sprint has an arm at 50 and the carrying pose says 16, the result is
                    // 16 + 8 = 24. The prefix test is case-sensitive, so ForearmR and HandR do not
                    // match "Arm" and stay fixed at the carrying value.
                    pose[channel] = arms[channel] + swing;
                }
                // Comes after the loop so that these hand values win over a hand angle in the
                // carrying pose.
                if (upright != "")
                {
                    // The letter becomes part of the channel name, giving LevelR or LevelL, so
                    // only "R", "L" or empty make sense here. 1 is fully upright.
                    pose.Set("Level" + upright, 1);
                    pose.Set("Hand" + upright, -34, 0, 8);
                }
            }),
        ];
    }

    /// <summary>Returns a clip that draws the bow for each arrow.</summary>
    /// <param name="changes">Channels that differ from the pose of <see cref="FightClips.Aimed"/>.</param>
    /// <param name="shots">Times in seconds at which an arrow is released.</param>
    static Clip Volley(string name, float length, string changes, params float[] shots)
    {
        // Built once because the keys share the body and differ only in the arms. Each key appends
        // ArmL, ForearmL, ArmR and ForearmR itself, so the callers keep those out of their
        // changes.
        var body = Aimed(changes);
        // The hand reaches for the first arrow at 45% of the time to the first shot, 0.225 s for a
        // shot at 0.5 s. At least one shot is required, since shots[0] throws on an empty array.
        var keys = new List<(float, string)> { (shots[0] * 0.45f, body + ", ArmL 6 0 70, ForearmL 12, ArmR 62 -40 10, ForearmR 62, HandR 0") };
        // Each shot adds a key 0.03 s before and one 0.05 s after it. For the times to keep
        // rising, shots must be in ascending order and more than 0.08 s apart. In arrowRain they
        // are 0.2 s apart, which gives 0.47, 0.55, 0.67, 0.75 and so on.
        foreach (var shot in shots)
        {
            // Full draw just before the release, with the right forearm bent to 140.
            keys.Add((shot - 0.03f, body + ", ArmL 4 0 76, ForearmL 2, ArmR 16 0 72, ForearmR 140, HandR 0"));
            // The right arm springs back from 16 to -14 and its forearm opens from 140 to 84
            // within 0.08 s, which makes the release look sudden.
            keys.Add((shot + 0.05f, body + ", ArmL 0 0 74, ForearmL 6, ArmR -14 0 84, ForearmR 84, HandR 0"));
        }
        // Lowers the arms 45% of the way from the last shot to the end: 1.1 + 0.45 * 0.3 = 1.235 s
        // in arrowRain. This must fall after the key 0.05 s behind the last shot, so a clip needs
        // a little over 0.11 s left after it.
        keys.Add((float.Lerp(shots[^1], length, 0.45f), body + ", ArmL 4 0 66, ForearmL 14, ArmR -6 0 64, ForearmR 80"));
        return Keyed(name, length, BowReady, [.. keys]);
    }
}
