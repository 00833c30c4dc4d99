/*
 * Operates the object inspector and the watch list by script, on small objects whose members each
 * stand for a special case. Tests open a window on an object, click rows by their visible text,
 * then change the object from code and wait for the window to follow. The sample values, such as
 * 77 and 4711, are distinct so that a script can find a row by its number.
 */
using System.Numerics;
using Dowlit;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class InspectorTests : KitGame
{
    record struct Inner(int depth);
    record struct Outer(Inner inner);

    sealed class Subject
    {
        public const int Constant = 4711;

        public Outer outer = new(new Inner(77));
        public List<int> numbers = [.. Enumerable.Range(100, 25)];

        /// <summary>
        /// Returns a new array on each read, so an open row cannot depend on getting the same
        /// instance back.
        /// </summary>
        public int[] Copy => [.. numbers];
        /// <summary>
        /// The inspector must show the name of the exception in the row and carry on with the other
        /// members.
        /// </summary>
        public int Throws => throw new InvalidOperationException();
        /// <summary>
        /// A span cannot be boxed and an indexer needs an argument, so neither can be read as a
        /// plain value; the first test expects no row for them.
        /// </summary>
        public ReadOnlySpan<char> Span => "span";
        public int this[int index] => index;
    }

    sealed class Holder
    {
        public Inner? maybe = new(33);
    }

    readonly Subject _subject = new();

    [Fact]
    public void A_nested_struct_value_can_be_edited_and_invalid_input_is_rejected()
    {
        MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(_subject));
        Do("click gui 4711");
        Assert.True(Shows(nameof(InvalidOperationException)));
        Assert.False(Shows("Span"));
        Assert.False(Shows("Item"));
        Assert.False(Shows("Edit Window"));
        // Opens the two nested structs and edits the depth. "12a" is no integer, so the window
        // stays open and the value stays 77. The depth lies in a struct inside a struct, so a
        // change has to be written back through both levels to reach _subject.
        Do("click gui extend_arrow_close", "frames 2", "click gui extend_arrow_close", "click gui 77", "click gui 77", "type 12a", "click gui Change");
        Assert.True(_subject.outer.inner.depth == 77);
        Assert.True(Shows("Edit Window"));
        Do("click gui 12a", "type 12", "click gui Change");
        Assert.True(_subject.outer.inner.depth == 12);
        Assert.False(Shows("Edit Window"));
    }

    [Fact]
    public void The_inspector_pages_long_lists_and_marks_removed_elements()
    {
        MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(_subject.numbers));
        Do("click gui leftArrow", "wait gui 1/3", "click gui extend_arrow_close", "click gui extend_arrow_close", "click gui extend_arrow_close");
        // Twenty-five elements take three pages of ten. The last begins at index 20 and ends at
        // 24, so [19] must be out of sight.
        Assert.True(Shows("3/3"));
        Assert.True(Shows("[20]"));
        Assert.True(Shows("[24]"));
        Assert.False(Shows("[19]"));
        Do("click gui 124", "wait gui \"Current Value : 124\"");
        // The window shows index 24. Removing the first element moves 124 to index 23 and leaves
        // nothing at 24, so the element counts as missing.
        _subject.numbers.RemoveAt(0);
        Do("wait gui \"Missing Object\"");
    }

    [Fact]
    public void An_expanded_property_stays_open_if_its_getter_returns_new_objects()
    {
        MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(_subject));
        Do("click gui extend_arrow_close 3");
        Assert.True(Shows("Count : 25"));
        // The open row must read the property again: the new, empty array gives a count of 0.
        _subject.numbers.Clear();
        Do("wait gui \"Count : 0\"");
    }

    [Fact]
    public void A_value_that_becomes_null_collapses_its_row_in_the_inspector()
    {
        var holder = new Holder();
        MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(holder));
        Do("click gui extend_arrow_close", "wait gui depth");
        // The holder itself still exists, so the row collapses to null without the message for a
        // missing instance. When a value returns, the row has to be opened again by hand.
        holder.maybe = null;
        Do("wait gui null");
        Assert.False(Shows("depth"));
        Assert.False(Shows("Missing Instance"));
        holder.maybe = new Inner(44);
        Do("click gui extend_arrow_close", "wait gui 44");
    }

    [Fact]
    public void Destroying_an_inspected_object_raises_one_event()
    {
        var item = MInstanceItem.CreateWithInstance(new SceneObject("Doomed"));
        var told = 0;
        item.Destroyed = _ => told++;
        MInstanceWindow.ShowWindow(item);
        Do("wait gui Engine.Transform");
        EngineObject.Destroy((SceneObject)item.instance);
        Do("wait gui \"Missing Instance\"");
        // More frames have been drawn since the object was found missing, and none of them may
        // raise the event again.
        Assert.Equal(1, told);
    }

    [Fact]
    public void Watches_are_unique_survive_throwing_getters_and_can_be_removed()
    {
        Debug.WatchOnce("once", 10);
        // The same name replaces the earlier value, so 11 is left and 10 is gone.
        Debug.WatchOnce("once", 11);
        Debug.WatchContinue(nameof(Subject.Throws), _subject);
        // Adds no entry, although the member name is new: _subject is already watched under
        // Throws. Five calls therefore leave three entries.
        Debug.WatchContinue(nameof(Subject.outer), _subject);
        Debug.WatchContinue("nothing", Vector2.One);
        Assert.Equal(["11", nameof(InvalidOperationException), "Not found : nothing"], Debug.watchItemList.Select(static item => item.ToString()));
        Do("press F1", "click gui WATCH", "click gui X 2");
        Assert.Equal([nameof(Subject.Throws), "nothing"], Debug.watchItemList.Select(static item => item.variableName));
        Do("click gui StaticWatch", "click beside gui StaticWatch 100", "type mutiltime", "click gui eye_on", "wait gui ONE_DAY_MILLISECONDS");
        Assert.True(Shows("static"));
        Assert.False(Shows("Class finder"));
    }
}
