using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A marker on a zone's map, at a position or following a character.</summary>
public class UIQuestZoneMapPoint : Component
{
    static readonly Color Red = new(1, 0, 0);

    static readonly Color[] ColorsByDigit =
        [new(0, 0, 0), new(0, 0, 1), new(0, 1, 1), new(0.5f, 0.5f, 0.5f), new(0, 1, 0), new(1, 0, 1), Red, new(1, 235 / 255f, 4 / 255f), Red, Red];

    readonly ZCCRef zccRef = new();
    float dScale = 1;
    /// <summary>World position of the map's centre, in X and Z.</summary>
    Vector2 centerPos;
    Coroutine? currentCo;

    [PublicAPI]
    public static Color GetRandomColor(int key)
    {
        var digit = key % ColorsByDigit.Length;
        return digit >= 0 ? ColorsByDigit[digit] : Color.Clear;
    }

    [PublicAPI]
    public void Attach(Vector2 position, float scale, Vector2 centre, string spriteName, int width, int height)
    {
        dScale = scale;
        centerPos = centre;
        // Places only visible markers. Hidden markers need another call of Attach once they are visible.
        if (Object.ActiveInHierarchy)
            Place(position);
        SetPointSprite(spriteName, width, height);
    }

    [PublicAPI]
    public void Attach(ZoneCharacterControl character, float scale, Vector2 centre, string spriteName, int width, int height)
    {
        Remove();
        zccRef.Set(character);
        dScale = scale;
        centerPos = centre;
        // Lets only visible markers follow the character. Hidden markers need another call of Attach once they are visible.
        if (Object.ActiveInHierarchy)
            currentCo = StartCoroutine(DrawPointer());
        SetPointSprite(spriteName, width, height);
    }

    [PublicAPI]
    public void SetPointSprite(string spriteName, int width, int height)
    {
        var sprite = GetComponent<Sprite>()!;
        sprite.SpriteName = spriteName;
        sprite.SetSize(width, height);
    }

    /// <summary>Selects the marker's colour by the last digit of <paramref name="key"/>. A key of 0 keeps the colour.</summary>
    [PublicAPI]
    public void SetRandomColor(int key)
    {
        if (key != 0)
            GetComponent<Sprite>()!.Color = GetRandomColor(key);
    }

    [PublicAPI] public void Remove() => StopCoroutine(currentCo);

    protected override void OnDestroyed() => zccRef.Reset();

    void Place(Vector2 position) => Transform.LocalPosition = new((position - centerPos) * dScale, 0);

    IEnumerator DrawPointer()
    {
        while (zccRef.Get() is { } character)
        {
            Place(new(character.Transform.Position.X, character.Transform.Position.Z));
            if (character.IsMyPC)
                Transform.EulerAngles = new(0, 0, -character.Transform.EulerAngles.Y);
            yield return Waiters.EndOfFrame;
        }
    }
}
