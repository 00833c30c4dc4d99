/*
 * Keeps a capped list of coloured messages and draws it as a scrolling window with its own
 * buttons. Adding and clearing both end in UpdateMessageWindow, which trims the list and moves the
 * scroll position to the end. The owner sets rect before each Draw and reads isShow to decide
 * whether to draw at all. The content height measured in one Draw becomes the scroll range of the
 * next.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

public partial class EffectViewerManager
{
    /// <summary>A window that lists the viewer's log messages.</summary>
    public class Console
    {
        const int MaxMessageCount = 100;
        const float ButtonHeight = 20;

        public readonly record struct Msg(string msgStr, Color? msgColor);

        readonly List<Msg> _messages = [];
        readonly GuiStyle _style = new() { RichText = false, Wrap = true, Alignment = GuiAlign.UpperLeft };
        Vector2 _scrollPos;
        /// <summary>
        /// The content size measured by the last Draw. BeginScrollView needs it before the current
        /// messages are measured.
        /// </summary>
        Rect _scrollViewRect;
        int _messageFontSize = 15;
        bool _is2XHeight;

        public Rect rect;
        public bool isShow;

        public void AddMessage(string text, Color? color = null)
        {
            _messages.Add(new Msg(text, color));
            UpdateMessageWindow();
        }

        public void ClearMessages()
        {
            _messages.Clear();
            UpdateMessageWindow();
        }

        public void Draw()
        {
            // Doubles the height upwards. DrawConsole resets rect before each call.
            if (_is2XHeight)
                rect = rect with { Y = rect.Y - rect.Height, Height = rect.Height * 2 };
            Gui.Box(rect, "Message Window");
            // Comes before the loop, so that Clear does not change _messages while it is
            // enumerated.
            DrawButtons();
            var area = new Rect(rect.X + 5, rect.Y + 5 + ButtonHeight, rect.Width - 25, rect.Height - 10 - ButtonHeight);
            var width = area.Width - Gui.ScrollbarWidth;
            var height = 0f;
            _scrollPos = Gui.BeginScrollView(area, _scrollPos, _scrollViewRect);
            _style.FontSize = _messageFontSize;
            foreach (var (text, color) in _messages)
            {
                _style.TextColor = color ?? Color.White;
                var line = new Rect(0, height, width, _style.Measure(text, width).Y);
                Gui.Label(line, text, _style);
                height = line.Bottom;
            }
            Gui.EndScrollView();
            // Keeps the list scrolled to its end when it grows.
            if (height > _scrollViewRect.Height && _scrollPos.Y >= _scrollViewRect.Height - area.Height)
                _scrollPos.Y = height;
            // Stored after the comparison above, which needs the previous height.
            _scrollViewRect = new Rect(0, 0, width, height);
        }

        void UpdateMessageWindow()
        {
            // Messages arrive one at a time, so removing the oldest one is enough to keep the
            // limit.
            if (_messages.Count > MaxMessageCount)
                _messages.RemoveAt(0);
            // With a content height of 500 and an area of 270, the end lies at 230. Setting 500
            // passes Draw's test for being at the end, so Draw follows the new message.
            _scrollPos = new Vector2(0, _scrollViewRect.Height);
        }

        void DrawButtons()
        {
            var size = _is2XHeight ? "2X" : "1X";
            if (Gui.Button(new Rect(rect.X, rect.Y, WidthOf(size), ButtonHeight), size, Appearance.Button))
                _is2XHeight = !_is2XHeight;
            // The buttons are placed from the right edge inwards: with rect.Right at 800, X takes
            // 780 to 800 and Clear ends at 780.
            var right = rect.Right;
            if (ButtonToTheLeft("X", width: ButtonHeight))
                isShow = false;
            if (ButtonToTheLeft("Clear", WidthOf("Clear")))
                ClearMessages();
            if (ButtonToTheLeft(">", WidthOf(">")))
                _messageFontSize++;
            if (ButtonToTheLeft("font<", WidthOf("font<")))
                _messageFontSize = Math.Max(1, _messageFontSize - 1);

            // Draws a button to the left of the previous one.
            bool ButtonToTheLeft(string text, float width)
            {
                right -= width;
                return Gui.Button(new Rect(right, rect.Y, width, ButtonHeight), text, Appearance.Button);
            }

            static float WidthOf(string text) => Appearance.Button.Measure(text).X + 12;
        }
    }
}
