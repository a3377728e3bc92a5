namespace Troupe.Tests.ProgramTests;

/// <summary>Each place that a scenario leads to opens, is whole and can be left.</summary>
public sealed class ScenarioTests : GameTest
{
    public static TheoryData<string> Names => [.. Scenario.All.Select(scenario => scenario.Name)];

    [Theory, MemberData(nameof(Names))]
    public void Plays(string name)
    {
        var faults = Scenario.All.Single(scenario => scenario.Name == name).Play(Driver);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
