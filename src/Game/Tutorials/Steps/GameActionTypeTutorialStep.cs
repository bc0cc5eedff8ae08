using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime;

/// <summary>Ends when the level flow proceeds one of its game actions.</summary>
public sealed class GameActionTypeTutorialStep(TutorialStepConfig config) : BaseTutorialStep(config)
{
    private GameActionType[]? endingGameActionTypes;
    private GameEventDispatcher? _hub;

    public override void OnStart()
    {
        base.OnStart();
        endingGameActionTypes = Config.endingGameActionTypes;
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
    }

    public override void OnEnd()
    {
        if (_hub != null) _hub.GameActionProceeded -= OnGameActionProceeded;
        base.OnEnd();
    }

    private void OnGameActionProceeded(GameActionType type)
    {
        if (endingGameActionTypes?.Contains(type) == true) EndStep();
    }
}
