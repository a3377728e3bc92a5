/*
 * Owns the stages and characters of one view, together with its camera. Initialize adds the given
 * packs, shows the first stage and then reports the set-up. Removal from either list raises an
 * event that destroys the accessor's object, so callers need only remove or clear. Dispose empties
 * both lists and destroys the manager's own object, whose OnDestroyed reports the tear-down.
 */
using ModelViewEngine.Controller;
using ModelViewEngine.IO;

namespace ModelViewEngine;

/// <summary>Shows characters on stages, outside the live. It knows nothing of the game's data.</summary>
public sealed class ModelViewManager : Component, IDisposable
{
    [Set] private CameraAccessor _mainCamera;
    [Set] private SceneObject _stageRootTransform, _charaRootTransform;
    private Action<ModelViewManager>? _onTearDown;

    public CameraAccessor MainCamera => _mainCamera;

    /// <summary>What is removed from these is destroyed.</summary>
    public AccessorManager<StageAccessor> Stages { get; } = new();
    public AccessorManager<CharacterAccessor> Characters { get; } = new();

    public void Initialize(InputData input)
    {
        // Stored first, so that tear-down is reported even if adding a pack fails.
        _onTearDown = input.OnTearDown;
        foreach (var stage in input.Stages) AddStage(stage);
        foreach (var character in input.Characters) AddCharacter(character);
        if (Stages.Count > 0) ChangeDisplayStage(0);
        input.OnSetUp?.Invoke(this);
    }

    /// <summary>It stays hidden until it is chosen.</summary>
    public StageAccessor AddStage(StagePack pack)
    {
        var stage = new SceneObject("Stage").Add<StageAccessor>();
        stage.Initialize(_stageRootTransform, pack.StageObjects);
        Stages.Add(stage);
        return stage;
    }

    public CharacterAccessor AddCharacter(CharaPack pack)
    {
        var character = pack.CharaObj.GetOrAdd<CharacterAccessor>();
        character.Initialize(_charaRootTransform, pack.Position);
        // A pack may come without a supplier; the caller can then set one on the returned
        // accessor.
        if (pack.AnimationSupplier is { } supplier) character.AnimationSupplier = supplier;
        Characters.Add(character);
        return character;
    }

    /// <summary>Counts round and round.</summary>
    public void ChangeDisplayStage(int stageIndex)
    {
        // With 3 stages, index 4 shows stage 1 and hides the others. With none the loop body does
        // not run, so the remainder is not taken by zero.
        for (int i = 0; i < Stages.Count; i++) Stages[i].SetVisibility(i == stageIndex % Stages.Count);
    }

    public void Dispose()
    {
        Stages.Clear();
        Characters.Clear();
        Destroy(Object);
    }

    protected override void OnCreated()
    {
        static void Discard(AccessorBehaviour accessor)
        {
            // An accessor that is already destroyed compares equal to null and has no object left
            // to remove.
            if (accessor != null) Destroy(accessor.Object);
        }

        Stages.OnAccessorRemoved += Discard;
        Characters.OnAccessorRemoved += Discard;
    }

    protected override void OnDestroyed() => _onTearDown?.Invoke(this);
}
