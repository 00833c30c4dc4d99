using Engine.Desktop;

namespace ClientTests;

/// <summary>Tests for how many refreshes screens of different rates show each frame.</summary>
public sealed class FrameRateTests
{
    [Theory]
    [InlineData(60, 60, 1)]
    [InlineData(59.94f, 30, 2)]
    [InlineData(50, 60, 1)]
    [InlineData(90, 60, 1)]
    [InlineData(100, 60, 2)]
    [InlineData(144, 60, 2)]
    [InlineData(165, 60, 3)]
    public void Each_frame_lasts_a_whole_number_of_refreshes_near_the_chosen_rate(float screenRate, int frameRate, int refreshes) =>
        Assert.Equal(refreshes, GameWindow.RefreshesPerFrame(screenRate, frameRate));
}
