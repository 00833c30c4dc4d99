/*
 * Builds the combat animations of a figure as lists of clips, one list for each way of fighting.
 * The five list methods return the same ten names, battle, attack1 to attack4 and skill1_1 to
 * skill5_1, so one list can take the place of another. Each method picks a stance text and hands
 * it to Keyed, together with key poses: a time in seconds and the channels that differ at that
 * time. Pose.Change derives one pose text from another, Watch and Cheer supply clips that several
 * lists share, and Named puts a finished clip under a further name.
 */
using static Builder.Models.Clip;

namespace Builder.Models;

/// <summary>Combat animation clips for each kind of weapon.</summary>
public static class FightClips
{
    /// <summary>
    /// The second numbers of Pelvis, Spine, Chest and Head are twists that cancel out: 24 - 6 - 8 -
    /// 10 = 0. The hips stand at an angle while the face looks straight ahead. Whoever changes one
    /// of the four must balance it with the others. The stances below derive from this text, so a
    /// change here reaches every list.
    /// </summary>
    public const string Ready = "Pelvis.move 0 -7 0, Pelvis 2 24, Spine 6 -6, Chest 0 -8, Head -4 -10, FootL.move 3 0 17, FootR.move 6 0 -15, FootR 0 34, " +
        "ArmR 16 6 4, ForearmR 62, HandR -4, ArmL 30 0 2, ForearmL 66";

    /// <summary>
    /// Plain concatenation keeps this a constant. It works because Ready has no LevelL channel of
    /// its own that would need to be replaced.
    /// </summary>
    public const string BowReady = "LevelL 1, " + Ready;

    /// <summary>
    /// Pose.Change is a call, so this can't be a constant and is computed once when the class is
    /// initialised. It replaces the ArmR and HandR of Ready and adds LeftGrip, whose first number
    /// is 1 while the left hand holds the weapon and 0 when it lets go.
    /// </summary>
    public static readonly string HeavyReady = Pose.Change(Ready, "LeftGrip 1 -16, ArmR 42 -36 4, HandR -12 0 26");
    /// <summary>
    /// HandR goes from -4 to -6 and LevelR is added; the other channels stay those of Ready.
    /// </summary>
    public static readonly string StaffReady = Pose.Change(Ready, "LevelR 1, HandR -6");

    /// <summary>
    /// Clips for a weapon in the right hand. ArmR, ForearmR and HandR carry the swings while ArmL
    /// mostly balances; only skill2_1 raises the left arm in front and holds it there. Each call
    /// builds the whole list anew.
    /// </summary>
    public static IEnumerable<Clip> Blade()
    {
        // A leaping blow: the body crouches to -18, rises to 26 with the weapon arm at 172, and
        // lands at -26 with the arm at 52. Leg and Shin channels appear only in the key where
        // FeetOffGround is above 0; the landing key sets it back to 0 and places the feet with
        // FootL.move and FootR.move. The last key repeats those foot positions, so the feet stay
        // planted while the body settles.
        var smash = Keyed("attack4", 0.95f, Ready,
            (0.22f, "Pelvis.move 0 -18 -4, Pelvis 14 30, ArmR 60 20 30, ForearmR 100"),
            (0.40f, "FeetOffGround 0.6, Pelvis.move 0 26 10, Pelvis -8 20, Spine -16 10, Head -4, ArmR 172 0 10, ForearmR 70, HandR 10, ArmL 70 0 30, LegL 60, LegR 10, ShinL 70, ShinR 50"),
            (0.55f, "FeetOffGround 0, Pelvis.move 0 -26 22, Pelvis 30 -6, Spine 22 -10, Chest 10, Head -30, ArmR 52 -16, ForearmR 10, HandR -50, ArmL -20 0 30, FootL.move 4 0 38, FootR.move 6 0 -14, FootR -30 20, Cape1 44"),
            (0.70f, "Pelvis.move 0 -24 20, Pelvis 28 -4, Spine 20 -8, Head -26, ArmR 44 -18, ForearmR 14, HandR -46, FootL.move 4 0 38, FootR.move 6 0 -14"));
        // A full turn in one direction. The pelvis winds up from 24 to 70, then passes -150 and
        // reaches -336, which is 24 - 360 and so looks the same as the stance. The last key lies
        // exactly at the clip's length of 0.95 s and holds the whole stance with that angle. With
        // 24 there instead, the figure would spin back at the end.
        var spin = Keyed("skill3_1", 0.95f, Ready,
            (0.20f, "Pelvis.move 0 -14 0, Pelvis 4 70, Chest 0 30, ArmR 40 30 40, ForearmR 50, ArmL 40 -20 0"),
            (0.42f, "FeetOffGround 0.9, Pelvis.move 0 8 6, Pelvis 0 -150, Chest 0 -10, ArmR 30 10 84, ForearmR 4, HandR 0 0 0, ArmL 20 0 74, LegL 26, ShinL 50, LegR 0, ShinR 20, Cape1 40"),
            (0.62f, "FeetOffGround 0.2, Pelvis.move 0 -14 8, Pelvis 6 -336, Chest 0 -24, ArmR 30 -10 70, ForearmR 10, ArmL 20 0 60, Cape1 46"),
            (0.95f, Pose.Change(Ready, "Pelvis 2 -336")));
        // The first two attacks cut in opposite directions, so they chain well: the pelvis goes
        // from 46 to -18 in attack1 and from -20 to 40 in attack2. The third is a thrust, with the
        // forearm opening from 104 to 2 and the longest step, 50. In skill2_1 the keys at 0.34 and
        // 0.74 s are nearly equal, which holds the guard for 0.4 s. An edit to smash changes
        // attack4, skill1_1 and skill5_1 together.
        return
        [
            Watch(Ready),
            Keyed("attack1", 0.70f, Ready,
                (0.17f, "Pelvis.move 0 -5 -6, Pelvis 0 46, Spine -4 10, Chest -4 20, Head 0 -44, ArmR 128 20 26, ForearmR 84, HandR 10, ArmL 52 0 4"),
                (0.29f, "Pelvis.move 0 -14 14, Pelvis 8 -6, Spine 14 -14, Chest 6 -20, Head -12 20, ArmR 66 -34 0, ForearmR 12, HandR -44, ArmL -6 0 26, FootL.move 3 0 32, Cape1 24"),
                (0.40f, "Pelvis.move 0 -14 13, Pelvis 10 -18, Spine 16 -18, Chest 6 -24, Head -12 32, ArmR 34 -52 -8, ForearmR 24, HandR -40, FootL.move 3 0 32")),
            Keyed("attack2", 0.62f, Ready,
                (0.15f, "Pelvis.move 0 -9 4, Pelvis 4 -20, Chest 0 -34, Head 0 36, ArmR 74 -58 0, ForearmR 78, HandR 0, ArmL 10 0 20"),
                (0.27f, "Pelvis.move 0 -11 12, Pelvis 6 30, Spine 4 12, Chest 0 24, Head -6 -44, ArmR 76 26 18, ForearmR 6, HandR -34, ArmL 24 0 40, FootL.move 3 0 28, Cape1 20"),
                (0.37f, "Pelvis 6 40, Chest 0 32, Head -6 -52, ArmR 66 44 30, ForearmR 18, HandR -30, FootL.move 3 0 28")),
            Keyed("attack3", 0.66f, Ready,
                (0.18f, "Pelvis.move 0 -10 -10, Pelvis 2 52, Chest 0 18, Head 0 -56, ArmR -34 0 8, ForearmR 104, HandR -10, ArmL 66 0 0, ForearmL 30"),
                (0.28f, "Pelvis.move 0 -20 24, Pelvis 14 -26, Spine 10 -14, Chest 4 -16, Head -18 46, ArmR 84 -20 0, ForearmR 2, HandR -84, ArmL -30 0 22, FootL.move 2 0 50, FootR -34 20, Cape1 30"),
                (0.40f, "Pelvis.move 0 -20 23, Pelvis 14 -24, Chest 4 -14, ArmR 82 -18, ForearmR 6, HandR -82, FootL.move 2 0 50, FootR -34 20")),
            smash,
            smash.Named("skill1_1"),
            Keyed("skill2_1", 1.0f, Ready,
                (0.18f, "Pelvis.move 0 -18 -6, Pelvis 8 -10, Spine 12, Head -12 6, ArmL 78 -24 0, ForearmL 84, ArmR -10 10 20, FootL.move 4 0 22"),
                (0.34f, "Pelvis.move 0 -20 0, Pelvis 10 -14, Spine 12, Head -14 10, ArmL 84 -28 0, ForearmL 70, FootL.move 4 0 26"),
                (0.74f, "Pelvis.move 0 -19 -1, Pelvis 10 -14, Spine 12, Head -14 10, ArmL 83 -28 0, ForearmL 72, FootL.move 4 0 26")),
            spin,
            Cheer("skill4_1"),
            smash.Named("skill5_1"),
        ];
    }

    /// <summary>Clips for a two-handed weapon.</summary>
    public static IEnumerable<Clip> Heavy()
    {
        // Keyed and the closing key of skill3_1 both use this variable. They must agree, or the
        // spin would end in a pose other than the stance it began with. The key of chop at 0.30 s
        // states LeftGrip 1 again, so the hand stays on the weapon for the whole lift and lets go
        // only on the way down, by 0.46 s.
        var stance = HeavyReady;
        // The left hand lets go, because it lacks room between chest and knee.
        var chop = Keyed("attack4", 1.05f, stance,
            (0.30f, "LeftGrip 1 -16, Pelvis.move 0 -2 -10, Pelvis -6 20, Spine -14, Chest -10, Head 4 -12, ArmR 164 -14 0, ForearmR 62, HandR 20"),
            (0.46f, "LeftGrip 0 -16, ArmL -30 10 46, ForearmL 36, Pelvis.move 0 -28 18, Pelvis 28 -2, Spine 26, Chest 12, Head -34, ArmR 58 -22 0, ForearmR 10, HandR -46, FootL.move 5 0 38, FootR -26 20, Cape1 30"),
            (0.68f, "LeftGrip 0 -16, ArmL -26 10 42, ForearmL 40, Pelvis.move 0 -26 17, Pelvis 26, Spine 24, Chest 10, Head -30, ArmR 52 -22 0, ForearmR 14, HandR -42, FootL.move 5 0 38, FootR -26 20"));
        // As with the blade, attack1 and attack2 turn the pelvis in opposite directions, from 62
        // to -40 and from -40 to 44, and attack3 thrusts. While the hips turn, the head turns
        // against them, for example Pelvis -40 with Head 66, to keep the eyes forward. The spin in
        // skill3_1 ends at -336 = 24 - 360, at the clip's full length of 1.1 s.
        return
        [
            // The blade leans away from the face and shows its broad side.
            Watch(Pose.Change(stance, "HandR -12 0 60, Weapon_Bone_R 0 0 50")),
            Keyed("attack1", 0.9f, stance,
                (0.25f, "Pelvis.move 0 -8 -8, Pelvis 0 62, Spine 0 14, Chest -4 22, Head 0 -62, ArmR 88 30 20, ForearmR 62, HandR 10"),
                (0.41f, "Pelvis.move 0 -17 14, Pelvis 8 -14, Spine 8 -16, Chest 6 -24, Head -10 36, ArmR 70 -26 0, ForearmR 10, HandR -60, FootL.move 4 0 34, Cape1 26"),
                (0.56f, "Pelvis.move 0 -17 13, Pelvis 8 -40, Spine 8 -24, Chest 6 -28, Head -10 66, ArmR 58 -56 0, ForearmR 20, HandR -40, FootL.move 4 0 34")),
            Keyed("attack2", 0.85f, stance,
                (0.22f, "Pelvis.move 0 -12 0, Pelvis 6 -40, Spine 4 -16, Chest 0 -24, Head 0 62, ArmR 50 -62 0, ForearmR 50, HandR -10"),
                (0.38f, "Pelvis.move 0 -14 12, Pelvis 4 24, Spine -4 10, Chest -4 20, Head 0 -34, ArmR 96 0 10, ForearmR 8, HandR -50, FootL.move 4 0 30, Cape1 24"),
                (0.52f, "Pelvis 0 44, Spine -6 14, Chest -8 24, Head 4 -60, ArmR 128 20 20, ForearmR 30, HandR -20, FootL.move 4 0 30")),
            Keyed("attack3", 0.8f, stance,
                (0.22f, "Pelvis.move 0 -14 -12, Pelvis 4 48, Chest 0 14, Head 0 -52, ArmR -8 -10 6, ForearmR 96, HandR -30"),
                (0.34f, "Pelvis.move 0 -22 24, Pelvis 14 -8, Spine 10 -8, Head -18 14, ArmR 74 -24 0, ForearmR 6, HandR -80, FootL.move 3 0 48, FootR -34 20, Cape1 30"),
                (0.48f, "Pelvis.move 0 -22 23, Pelvis 14 -8, ArmR 72 -24 0, ForearmR 8, HandR -78, FootL.move 3 0 48, FootR -34 20")),
            chop,
            chop.Named("skill1_1"),
            Cheer("skill2_1"),
            Keyed("skill3_1", 1.1f, stance,
                (0.24f, "Pelvis.move 0 -16 0, Pelvis 4 90, Chest 0 26, ArmR 64 20 20, ForearmR 40, HandR -20"),
                (0.50f, "FeetOffGround 0.5, Pelvis.move 0 -8 4, Pelvis 6 -140, Chest 0 -20, ArmR 72 -16 10, ForearmR 6, HandR -74, LegL 20, LegR 20, ShinL 36, ShinR 36, Cape1 50"),
                (0.74f, "FeetOffGround 0.2, Pelvis.move 0 -16 6, Pelvis 8 -336, Chest 0 -30, ArmR 66 -30 10, ForearmR 10, HandR -70, Cape1 46"),
                (1.1f, Pose.Change(stance, "Pelvis 2 -336"))),
            chop.Named("skill4_1"),
            Cheer("skill5_1"),
        ];
    }

    /// <summary>Clips for a bow in the left hand.</summary>
    public static IEnumerable<Clip> Bow()
    {
        // The bow is fully drawn after `draw` seconds.
        Clip Shot(string name, float draw, string more) => Keyed(name, draw + 0.4f, BowReady,
            (draw * 0.45f, Aimed(more) + ", ArmL 6 0 70, ForearmL 12, ArmR 62 -40 10, ForearmR 62, HandR 0"),
            (draw, Aimed(more) + ", ArmL 4 0 76, ForearmL 2, ArmR 16 0 72, ForearmR 140, HandR 0"),
            (draw + 0.07f, Aimed(more) + ", ArmL 0 0 74, ForearmL 6, ArmR -14 0 84, ForearmR 84, HandR 0, Cape1 16"),
            (draw + 0.2f, Aimed(more) + ", ArmL 4 0 62, ForearmL 16, ArmR -6 0 60, ForearmR 80"));
        // With a draw of 0.48 s, Shot puts its keys at 0.216, 0.48, 0.55 and 0.68 s in a clip of
        // 0.88 s, so the string hand springs back within 0.07 s. The text given as the last
        // argument goes through Aimed and replaces body channels: attack2 kneels lower and steps
        // further. It must not name arm channels, because Shot appends those itself and they would
        // be listed twice. The one clip without a shot, skill2_1, leaps backwards.
        return
        [
            Watch(BowReady),
            Shot("attack1", draw: 0.48f, ""),
            Shot("attack2", 0.48f, "Pelvis.move 0 -16 4, FootL.move 2 0 30"),
            Shot("attack3", 0.40f, ""),
            Shot("attack4", 0.52f, ""),
            Shot("skill1_1", 0.6f, ""),
            Keyed("skill2_1", 0.8f, BowReady,
                (0.12f, "Pelvis.move 0 -22 4, Pelvis 16, Spine 12, ArmR -30, ArmL 10"),
                (0.32f, "FeetOffGround 1, Pelvis.move 0 20 -10, Pelvis -12, Spine 10, LegL 70, LegR 60, ShinL 90, ShinR 80, ArmR 40 0 50, ArmL 40 0 50, Cape1 -4"),
                (0.52f, "FeetOffGround 0, Pelvis.move 0 -24 -4, Pelvis 18, Spine 14, Head -20, ArmR 10 0 40, Cape1 40")),
            Shot("skill3_1", 0.7f, ""),
            Shot("skill4_1", 0.45f, ""),
            Shot("skill5_1", 0.9f, ""),
        ];
    }

    /// <summary>Returns the pose of an archer who aims, with some channels replaced.</summary>
    public static string Aimed(string changes) =>
        Pose.Change("LevelL 1, Pelvis.move 0 -6 0, Pelvis 0 38, Spine 0 14, Chest 0 20, Head -2 -70, FootL.move 2 0 17, FootR.move 4 0 -16, FootR 0 60", changes);

    /// <summary>Clips for a staff in the right hand; the left hand casts.</summary>
    public static IEnumerable<Clip> Staff()
    {
        // The last three parts of Throw follow the wind-up at fixed distances: with 0.38 s, the
        // keys lie at 0.38, 0.50 and 0.64 s and the clip lasts 0.84 s. The left arm's text goes
        // into both keys after the wind-up, so the hand keeps its gesture while the body settles.
        // That text may name only left arm channels, since the others are already in the key.
        var stance = StaffReady;
        // The staff swings forward after `wind` seconds. `hand` poses the left arm.
        Clip Throw(string name, float wind, string hand) => Keyed(name, wind + 0.46f, stance,
            (wind, "Pelvis.move 0 -4 -7, Pelvis -2 40, Spine -6 6, Chest -6 10, Head 0 -46, ArmR 70 10 30, ForearmR 80, HandR 26, ArmL 62 0 10, ForearmL 70"),
            (wind + 0.12f, $"Pelvis.move 0 -12 12, Pelvis 8 -2, Spine 10 -8, Chest 4 -12, Head -12 12, ArmR 82 -6 0, ForearmR 12, HandR -38, {hand}, FootL.move 3 0 30, Cape1 26"),
            (wind + 0.26f, $"Pelvis.move 0 -12 11, Pelvis 8 -4, Spine 10 -8, Head -12 14, ArmR 78 -8 0, ForearmR 16, HandR -32, {hand}, FootL.move 3 0 30"));
        // Both arms rise by 0.55 s and stay up until 0.85 s. The two keys differ by at most 2 in
        // each number, so the figure drifts slightly instead of freezing. Then the arms drop
        // within 0.15 s, ArmR from 150 to 76.
        var call = Keyed("skill1_1", 1.25f, stance,
            (0.28f, "Pelvis.move 0 -15 -4, Pelvis 12 10, Spine 14, Head 6, ArmR 36 0 10, ForearmR 70, ArmL 36 0 10, ForearmL 80"),
            (0.55f, "Pelvis.move 0 3 2, Pelvis -4 0, Spine -12, Chest -10, Head -20, ArmR 152 0 18, ForearmR 14, HandR 0, ArmL 140 0 34, ForearmL 16, Cape1 18"),
            (0.85f, "Pelvis.move 0 2 2, Pelvis -4 0, Spine -11, Chest -9, Head -18, ArmR 150 0 20, ForearmR 16, ArmL 138 0 36, ForearmL 18"),
            (1.0f, "Pelvis.move 0 -12 10, Pelvis 12, Spine 14, Head -12, ArmR 76 0 0, ForearmR 20, HandR -20, ArmL 70 0 20, ForearmL 10, Cape1 30"));
        // In attack2, attack4 and skill2_1 the left arm is stretched forward with a raised hand,
        // ForearmL 4 to 6 and HandL 40 to 50; attack1 and attack3 keep it bent. The wind-up sets
        // the pace: 0.24 s gives a clip of 0.70 s, and 0.5 s one of 0.96 s.
        return
        [
            Watch(stance),
            Throw("attack1", wind: 0.38f, "ArmL 20 0 24, ForearmL 40"),
            Throw("attack2", 0.38f, "ArmL 84 0 4, ForearmL 6, HandL 40"),
            Throw("attack3", 0.24f, "ArmL 30 0 40, ForearmL 30"),
            Throw("attack4", 0.34f, "ArmL 88 0 0, ForearmL 4, HandL 50"),
            call,
            Throw("skill2_1", 0.4f, "ArmL 86 0 2, ForearmL 4, HandL 50"),
            call.Named("skill3_1"),
            Throw("skill4_1", 0.5f, "ArmL 84 0 30, ForearmL 8"),
            call.Named("skill5_1"),
        ];
    }

    /// <summary>Clips for bare hands, such as those of townspeople and golems.</summary>
    public static IEnumerable<Clip> Fists()
    {
        // Both arms have equal numbers and the pelvis has no twist, so the blow falls straight
        // down in front.
        var slam = Keyed("attack4", 1.05f, Ready,
            (0.32f, "Pelvis.move 0 0 -8, Pelvis -6 0, Spine -16, Chest -10, Head 0, ArmR 168 0 14, ForearmR 40, ArmL 168 0 14, ForearmL 40"),
            (0.48f, "Pelvis.move 0 -28 14, Pelvis 32 0, Spine 28, Chest 12, Head -36, ArmR 48 0 6, ForearmR 14, ArmL 48 0 6, ForearmL 14, FootL.move 6 0 28"),
            (0.72f, "Pelvis.move 0 -27 13, Pelvis 30 0, Spine 26, Chest 10, Head -32, ArmR 44 0 8, ForearmR 16, ArmL 44 0 8, ForearmL 16, FootL.move 6 0 28"));
        // A blow with the left fist. The head turns against the hips and chest, 44 + 26 - 62 = 8
        // at the hit, so the face stays close to the target.
        var hook = Keyed("attack2", 0.72f, Ready,
            (0.18f, "Pelvis.move 0 -9 -4, Pelvis 0 -16, Chest 0 -22, Head 0 30, ArmL 20 0 56, ForearmL 86"),
            (0.30f, "Pelvis.move 0 -12 14, Pelvis 8 44, Chest 4 26, Head -10 -62, ArmL 84 -26 10, ForearmL 40, ArmR 0 0 14"),
            (0.42f, "Pelvis 8 54, Chest 4 30, Head -10 -72, ArmL 74 -50 0, ForearmL 60"));
        // Here attack1 strikes with the right fist, opening ForearmR from 118 to 4. Two clips fill
        // most other names, so an edit to hook shows in attack2, attack3 and skill4_1, and one to
        // slam in attack4, skill1_1 and skill3_1. Cheer builds on Ready whatever list calls it,
        // which leaves both arms free.
        return
        [
            Watch(Ready),
            Keyed("attack1", 0.62f, Ready,
                (0.16f, "Pelvis.move 0 -8 -8, Pelvis 0 44, Chest 0 18, Head 0 -50, ArmR -30 0 14, ForearmR 118, ArmL 56"),
                (0.27f, "Pelvis.move 0 -14 18, Pelvis 10 -20, Spine 10 -12, Chest 4 -16, Head -14 38, ArmR 86 -12 0, ForearmR 4, ArmL 6, ForearmL 100, FootL.move 3 0 34"),
                (0.37f, "Pelvis.move 0 -14 17, Pelvis 10 -18, Chest 4 -14, ArmR 82 -12 0, ForearmR 8, FootL.move 3 0 34")),
            hook,
            hook.Named("attack3"),
            slam,
            slam.Named("skill1_1"),
            Cheer("skill2_1"),
            slam.Named("skill3_1"),
            hook.Named("skill4_1"),
            Cheer("skill5_1"),
        ];
    }

    /// <summary>Returns the clip of the battle stance.</summary>
    static Clip Watch(string stance) => Keyed("battle", 1.7f, stance,
        (0.85f, "Pelvis.move 0 -9 1, Spine 8 -6, Chest -2 -8, Head -6 -10, ArmL 33 0 4, Cape1 4"));

    /// <summary>Returns a clip in which the figure raises its right arm.</summary>
    static Clip Cheer(string name) => Keyed(name, 1.1f, Ready,
        (0.22f, "Pelvis.move 0 -20 -2, Pelvis 16, Spine 18, Head 2, ArmR 20 0 10, ForearmR 90, ArmL 24, ForearmL 100"),
        (0.44f, "Pelvis.move 0 1 3, Pelvis -4, Spine -14, Chest -12, Head -20, ArmR 164 0 16, ForearmR 12, ArmL -16 0 40, ForearmL 70, Cape1 18"),
        (0.80f, "Pelvis.move 0 0 3, Pelvis -4, Spine -13, Chest -11, Head -18, ArmR 162 0 18, ForearmR 14, ArmL -14 0 38, ForearmL 68"));
}
