namespace ClientTests; public class SetupTest { [Fact] public void Runs() => Assert.True(true); }
