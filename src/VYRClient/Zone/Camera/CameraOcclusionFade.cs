using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Fades scenery, other players and tall monsters that hide the player's character, and scenery that hides the selected character. Walls stop the camera instead.</summary>
sealed class CameraOcclusionFade
{
    /// <summary>Lowest opacity. Characters stay more visible than scenery, because players watch for a monster's next attack.</summary>
    const float FaintScenery = 0.2f, FaintCharacter = 0.3f;
    /// <summary>Change of opacity per second. Objects return slowly, or they would flicker while the character passes them.</summary>
    const float FadeRate = 4, ReturnRate = 1;
    /// <summary>Distance from the camera, in metres, at which scenery fades. It is larger than the distance at which scenery is no longer drawn, or scenery would vanish suddenly.</summary>
    const float NearCamera = 2.5f;
    const float SightRadius = 0.35f;
    /// <summary>Height, in metres, of the point of a character that must stay visible. A point at the head would be visible above tents that hide the body.</summary>
    const float ChestHeight = 1;
    /// <summary>Minimum height, in metres, of monsters that fade. The camera sees the character's head over lower ones.</summary>
    const float MinMonsterHeight = 2.2f;
    /// <summary>Number of frames over which the check of all renderers is spread.</summary>
    const int FramesPerCheck = 8;

    readonly List<Renderer> _fading = [];
    /// <summary>Renderers of the other players and tall monsters that hide the player's character in this frame.</summary>
    readonly List<Renderer> _characterParts = [];
    int _frame;

    /// <param name="selected">the selected character, or null</param>
    public void Update(Vector3 eye, Transform hero, Transform? selected)
    {
        FindCharacters(eye, ChestOf(hero));
        for (var i = _fading.Count - 1; i >= 0; i--)
        {
            var part = _fading[i];
            if (part != null)
                Fade(part, GoalOf(part));
            if (part == null || part.Opacity == 1)
                _fading.RemoveAt(i);
        }
        foreach (var part in _characterParts)
        {
            if (part.Opacity == 1)
                _fading.Add(part);
        }
        var shown = Renderer.Shown;
        _frame = (_frame + 1) % FramesPerCheck;
        for (var i = _frame; i < shown.Count; i += FramesPerCheck)
        {
            // Also fades hidden levels of detail, because one may become visible next.
            if (shown[i] is MeshRenderer { HidesNearCamera: true, Opacity: 1 } part && IsInTheWay(part))
                _fading.Add(part);
        }

        float GoalOf(Renderer part)
        {
            if (part is MeshRenderer { HidesNearCamera: true } scenery)
                return IsInTheWay(scenery) ? FaintScenery : 1;
            return _characterParts.Contains(part) ? FaintCharacter : 1;
        }

        bool IsInTheWay(MeshRenderer scenery) =>
            scenery.IsHiddenAt(scenery.Bounds.DistanceTo(eye), NearCamera) || Hides(scenery, hero) || (selected != null && Hides(scenery, selected));

        // A selected gate or chest does not hide itself.
        bool Hides(MeshRenderer scenery, Transform character) =>
            scenery.Touches(eye, ChestOf(character), SightRadius) && !scenery.Transform.IsUnder(character);
    }

    /// <summary>Makes all faded renderers opaque again.</summary>
    public void Reset()
    {
        foreach (var part in _fading)
        {
            if (part != null)
                part.Opacity = 1;
        }
        _fading.Clear();
    }

    static Vector3 ChestOf(Transform character) => character.Position + new Vector3(0, ChestHeight, 0);

    void FindCharacters(Vector3 eye, Vector3 hero)
    {
        _characterParts.Clear();
        if (!ZoneManager.IsInstall || ZonePlayer.OwnCharacter == null)
            return;
        // Ends before the hero, because characters beside or beyond him do not hide him.
        var end = hero + Vector3.Normalize(eye - hero) * (ZonePlayer.OwnCharacter.GetCharacterAi().Radius + SightRadius);
        foreach (var character in ZoneManager.Instance.ZCCList)
        {
            if (Touches(character, eye, end) && CanFade(character))
                character.Object.AllInChildren(_characterParts);
        }
    }

    /// <summary>Whether a character is a tall monster or another player. Hostile players stay opaque, so that an attack from behind is noticed.</summary>
    static bool CanFade(ZoneCharacterControl character)
    {
        if (character.GetCharacterAi().IsUser())
            return character != ZonePlayer.OwnCharacter && !ZonePlayer.Instance.IsValidHostile(character);
        return character.GetCharacterAi().IsMonster() && character.StandingHeight >= MinMonsterHeight;
    }

    /// <summary>Whether a character's body touches the line between two points.</summary>
    static bool Touches(ZoneCharacterControl character, Vector3 from, Vector3 to)
    {
        var halfHeight = character.StandingHeight / 2;
        var middle = character.Transform.Position + new Vector3(0, halfHeight, 0);
        var nearest = VectorMath.ClosestPointOnSegment(from, to, middle);
        var isBelowTop = nearest.Y < middle.Y + halfHeight;
        return isBelowTop && nearest.Distance2D(middle) < character.GetCharacterAi().Radius + SightRadius;
    }

    static void Fade(Renderer part, float goal)
    {
        var change = goal - part.Opacity;
        part.Opacity += Math.Clamp(change, -FadeRate * Clock.SmoothDelta, ReturnRate * Clock.SmoothDelta);
    }
}
