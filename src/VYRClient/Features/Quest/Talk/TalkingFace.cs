using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Animates a portrait: it breathes and blinks, and its mouth moves while the dialogue's text appears.</summary>
public class TalkingFace : Component, IEachFrame
{
    const float BreathSeconds = 3.6f, BreathDepth = 0.012f, BlinkSeconds = 0.13f, SyllableSeconds = 0.11f;

    // Irregular patterns for blinking and for the mouth, so that they look natural.
    static readonly float[] SecondsBetweenBlinks = [2.2f, 3.7f, 0.3f, 4.4f, 2.9f];
    static readonly bool[] Syllables = [true, false, true, true, false, true, false, false, true, false];

    /// <summary>Image parts that cover the portrait: closed eyes, and an open mouth.</summary>
    public Widget ShutEyes = null!, OpenMouth = null!;

    PopUpMessageNPCBase? _talk;
    float _age, _lastBlink;
    int _blinks;

    public void EachFrame()
    {
        _age += Clock.Delta;
        Transform.LocalScale = Vector3.One * (1 + BreathDepth * (1 - MathF.Cos(_age * MathF.Tau / BreathSeconds)));
        if (_age - _lastBlink > SecondsBetweenBlinks[_blinks % SecondsBetweenBlinks.Length])
        {
            _lastBlink = _age;
            _blinks++;
        }
        ShutEyes.Alpha = _blinks > 0 && _age - _lastBlink < BlinkSeconds ? 1 : 0;
        var isSpeaking = _talk != null && _talk.IsSpeaking;
        OpenMouth.Alpha = isSpeaking && Syllables[(int)(_age / SyllableSeconds) % Syllables.Length] ? 1 : 0;
    }

    protected override void OnStart() => _talk = GetInParents<PopUpMessageNPCBase>();
}
