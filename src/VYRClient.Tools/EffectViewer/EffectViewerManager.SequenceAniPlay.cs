/*
 * Runs a list of animations through the viewer's OnPlayAnimationButton and draws the controls that
 * edit and start the list. Update has to be called each frame: it applies the queued list changes,
 * measures how much of the current animation has been played, and starts the next one or stops.
 * Draw never changes the order of the list itself but queues such changes for Update. SetPlaying
 * and PlayAni set the current unit, its start time and the two lengths from which Update works out
 * the progress.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class EffectViewerManager
{
    /// <summary>Plays a list of animations one after another, each up to a fraction of its length.</summary>
    public class SequenceAniPlay(EffectViewerManager parent, List<SequenceAniPlay.AniPlayUnit>? units)
    {
        const float Row = 20, NameWidth = 60, SliderWidth = 50;

        public class AniPlayUnit(eAniTrigger aniTrigger, int triggerArg1 = 0, int triggerArg2 = 0)
        {
            const float MaxRateLengthEnd = 1;

            public readonly eAniTrigger aniTrigger = aniTrigger;
            public readonly int triggerArg1 = triggerArg1, triggerArg2 = triggerArg2;

            /// <summary>
            /// Clamped to 0 to 1 and then rounded to tenths, so 0.37 is kept as 0.4 and 1.7 as 1.
            /// </summary>
            public float rateLengthEnd { get; set => field = MathF.Round(Math.Clamp(value, 0, MaxRateLengthEnd), 1); } = MaxRateLengthEnd;
        }

        /// <summary>
        /// Uses the caller's list itself and not a copy, so changes made here show up there.
        /// </summary>
        readonly List<AniPlayUnit> _aniPlayUnitList = units ?? [];

        /// <summary>Changes to _aniPlayUnitList that wait until the list has been drawn.</summary>
        readonly Queue<Action> _guiActions = [];
        AniPlayUnit? _playingAniPlayUnit;
        /// <summary>
        /// A max length of 0 means that the new animation's length is not known yet. The guess is
        /// used until then.
        /// </summary>
        float _aniPlayUnitStartTime, _aniPlayUnitMaxAniLength, _aniPlayUnitMaxAniLengthGuess, _totalPlayRateSliderValue = 1;
        bool _loopPlay, _applyTotalPlayRateSlider;

        public bool playing { get; private set; }

        /// <summary>
        /// Changes the list at once, so it must not be called while Draw loops over the units. The
        /// loop would throw.
        /// </summary>
        public void AddAniPlayUnit(AniPlayUnit unit) => _aniPlayUnitList.Add(unit);

        public void Update()
        {
            while (_guiActions.TryDequeue(out var action))
                action();
            if (!playing || _playingAniPlayUnit is not { } unit)
                return;
            // The animator still reports the previous animation's length for some frames after PlayAni.
            var previousLength = _aniPlayUnitMaxAniLengthGuess;
            var reportedLength = parent.GetCurrentAniMaxPlayTime();
            // Takes the first length that differs from the previous animation's. After a clip of
            // 1.5 seconds, a new one of 0.8 counts as 1.5 until the animator reports 0.8. If both
            // are equally long, no difference ever shows, and the guess is already right.
            if (_aniPlayUnitMaxAniLength == 0 && reportedLength != previousLength)
                _aniPlayUnitMaxAniLength = reportedLength;
            var length = _aniPlayUnitMaxAniLength != 0 ? _aniPlayUnitMaxAniLength : previousLength;
            // If the length is 0 and some time has passed, this is infinity, and the unit ends at
            // once.
            var playedFraction = (Clock.Time - _aniPlayUnitStartTime) / length;
            // Unlike "<", this also waits if playedFraction is NaN (0 / 0).
            if (!(playedFraction >= unit.rateLengthEnd))
                return;
            // Of four units, the last gives next = 4. With loop on, 4 % 4 = 0 starts the first
            // again; otherwise playing ends.
            var next = _aniPlayUnitList.IndexOf(unit) + 1;
            if (next < _aniPlayUnitList.Count || _loopPlay)
                PlayAni(_aniPlayUnitList[next % _aniPlayUnitList.Count]);
            else
                SetPlaying(false);
        }

        /// <returns>the total height of the drawn controls</returns>
        public float Draw(Vector2 start, float maxWidth)
        {
            var y = start.Y;
            var half = maxWidth / 2;
            var valueAt = maxWidth - Row - Gui.ScrollbarWidth;
            foreach (var unit in _aniPlayUnitList)
            {
                DrawUnit(unit, start.X, y);
                Gui.Label(new Rect(valueAt, y, Row, Row), $"{unit.rateLengthEnd}", Appearance.Label);
                y += Row;
            }
            _applyTotalPlayRateSlider = Gui.Toggle(new Rect(start.X, y, half, Row), _applyTotalPlayRateSlider, "totalApply", Appearance.Button);
            // Set back to true after the slider, or the controls drawn next would be disabled too.
            Gui.Enabled = _applyTotalPlayRateSlider;
            _totalPlayRateSliderValue = Gui.HorizontalSlider(new Rect(start.X + half + 4, y, SliderWidth, Row), _totalPlayRateSliderValue, 0, 1);
            Gui.Enabled = true;
            Gui.Label(new Rect(valueAt, y, Row, Row), $"{_totalPlayRateSliderValue:0.#}", Appearance.Label);
            y += Row;
            // Toggle returns the state after a click, so a difference from playing means that the
            // button was pressed.
            if (Gui.Toggle(new Rect(start.X, y, half, Row), playing, playing ? "Playing" : "Play", Appearance.Button) != playing)
                SetPlaying(!playing);
            _loopPlay = Gui.Toggle(new Rect(start.X + half, y, half - Gui.ScrollbarWidth, Row), _loopPlay, _loopPlay ? "loop" : "noLoop", Appearance.Button);
            // Four units take 80, and the two rows below them 20 each, so the result is 120.
            return y + Row - start.Y;
        }

        void DrawUnit(AniPlayUnit unit, float x, float y)
        {
            // Units cannot be moved or removed while playing, since Update finds the next unit by
            // the current one's index.
            Gui.Enabled = !playing;
            if (Gui.Button(new Rect(x, y, Row / 2, Row), "<", Appearance.TinyButton))
                QueueMove(unit, -1);
            if (Gui.Button(new Rect(x + Row / 2, y, Row / 2, Row), ">", Appearance.TinyButton))
                QueueMove(unit, 1);
            if (Gui.Button(new Rect(x + Row, y, Row, Row), "X", Appearance.Button))
                _guiActions.Enqueue(() => _aniPlayUnitList.Remove(unit));
            Gui.Enabled = true;
            Gui.Label(new Rect(x + 2 * Row, y, NameWidth, Row), NameOf(unit.aniTrigger), unit == _playingAniPlayUnit ? Appearance.Playing : Appearance.Label);
            Gui.Enabled = !_applyTotalPlayRateSlider;
            // While the slider for all units is on, its value replaces the unit's own.
            var shown = _applyTotalPlayRateSlider ? _totalPlayRateSliderValue : unit.rateLengthEnd;
            // While the common slider is on, this overwrites the unit's own value at each drawing.
            // The unit keeps the common value after the slider is switched off.
            unit.rateLengthEnd = Gui.HorizontalSlider(new Rect(x + 2 * Row + NameWidth, y, SliderWidth, Row), shown, 0, 1);
            Gui.Enabled = true;
        }

        /// <param name="steps">number of rows by which the animation moves down the list; negative values move it up</param>
        void QueueMove(AniPlayUnit unit, int steps) => _guiActions.Enqueue(() =>
        {
            // The index is looked up when the action runs, so several moves queued together build
            // on each other. The clamp keeps the first unit at 0 when moved up and the last one at
            // the end when moved down.
            var index = _aniPlayUnitList.IndexOf(unit);
            if (_aniPlayUnitList.Remove(unit))
                _aniPlayUnitList.Insert(Math.Clamp(index + steps, 0, _aniPlayUnitList.Count), unit);
        });

        /// <summary>
        /// With an empty list, playing becomes true but no unit is current, so Update does nothing
        /// until the user switches it off.
        /// </summary>
        void SetPlaying(bool isOn)
        {
            playing = isOn;
            _playingAniPlayUnit = null;
            if (isOn && _aniPlayUnitList is [var first, ..])
                PlayAni(first);
        }

        void PlayAni(AniPlayUnit unit)
        {
            _playingAniPlayUnit = unit;
            parent.OnPlayAnimationButton(unit.aniTrigger, unit.triggerArg1, unit.triggerArg2);
            _aniPlayUnitStartTime = Clock.Time;
            // 0 until Update gets the new animation's length from the animator.
            _aniPlayUnitMaxAniLength = 0;
            // Read right after the start, when the animator normally still gives the old length.
            // If it already gives the new one, the guess is simply correct.
            _aniPlayUnitMaxAniLengthGuess = parent.GetCurrentAniMaxPlayTime();
        }
    }
}
