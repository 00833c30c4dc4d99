namespace VYRShareLibTests; public class SetupTest { [Fact] public void Runs() => Assert.True(true); }
