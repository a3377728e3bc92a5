using System.Security.Cryptography;
using System.Text;
using Troupe.Tests;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer<TestOrder>, TestMethodOrderer<TestOrder>, TestCaseOrderer<TestOrder>]

namespace Troupe.Tests;

/// <summary>
/// Runs the tests by name, since the runner's own order changes with the folder of the checkout. Any word in
/// TROUPE_TEST_ORDER shuffles them, the same way on every machine: that finds a test that leans on what another left behind.
/// With TROUPE_TEST_SHARE=2/4 this process runs the second of four shares of them.
/// </summary>
public sealed class TestOrder : ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    private static readonly string? Shuffle = Environment.GetEnvironmentVariable("TROUPE_TEST_ORDER");
    private static readonly int[]? Share = Environment.GetEnvironmentVariable("TROUPE_TEST_SHARE")?.Split('/').Select(int.Parse).ToArray();

    private static readonly Type[] Played =
    [
        typeof(ProgramTests.ScenarioTests), typeof(ProgramTests.DamageTests), typeof(LiveTests.RoundTripTests), typeof(WorkTests.MainQuestTests),
        typeof(WorkTests.EventRunTests),
    ];

    IReadOnlyCollection<T> ITestCollectionOrderer.OrderTestCollections<T>(IReadOnlyCollection<T> collections) =>
        Order(collections, x => x.TestCollectionDisplayName);

    IReadOnlyCollection<T?> ITestMethodOrderer.OrderTestMethods<T>(IReadOnlyCollection<T?> methods) where T : default =>
        Order(methods, x => x?.MethodName ?? "");

    IReadOnlyCollection<T> ITestCaseOrderer.OrderTestCases<T>(IReadOnlyCollection<T> cases) =>
        Order(cases.Where(x => IsOwn(x)), x => x.TestCaseDisplayName);

    /// <summary>The tests of a class stay together, for what they make once; those that each play a game are dealt out singly.</summary>
    private static bool IsOwn(ITestCase test)
    {
        if (Share is not [var own, var shares]) return true;
        string name = Played.Any(type => type.FullName == test.TestClassName) ? test.TestCaseDisplayName : test.TestClassName!;
        return BitConverter.ToUInt16(SHA256.HashData(Encoding.UTF8.GetBytes(name))) % shares + 1 == own;
    }

    private static T[] Order<T>(IEnumerable<T> items, Func<T, string> name) =>
        [.. items.OrderBy(x => Key(name(x)), StringComparer.Ordinal)];

    private static string Key(string name) =>
        string.IsNullOrEmpty(Shuffle) ? name : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Shuffle + name)));
}
