/*
 * Checks what becomes of an asset load when its caller gives up, and how a list of assets answers
 * a search. Loads finish while _app.Run advances the app, so what is asserted before that call
 * sees them still pending.
 */
using Vantle;

namespace VantleTests;

public sealed class AssetReferenceTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void ACancelledWaitLeavesTheLoadRunningAndAReleasedLoadDeliversNothing()
    {
        Assets.Register("Lamp", static () => new SceneObject("Lamp") { new SpriteRenderer() });
        var wrap = new AssetBundleWrap<SpriteRenderer>("Lamp");
        using var cancel = new CancellationTokenSource();
        var wait = wrap.LoadAsync(token: cancel.Token);
        cancel.Cancel();
        Assert.False(wrap.InstanceLoaded());
        _app.Run(.1f);
        Assert.Equal((true, true), (wait.IsCanceled, wrap.InstanceLoaded()));

        var lamp = new ComponentRef_SpriteRenderer("Lamp");
        // Unload comes before the app runs, so the pending creation ends as cancelled and the
        // handle keeps no asset.
        var creation = lamp.InstantiateAsync(null);
        lamp.Unload();
        _app.Run(.1f);
        Assert.Equal((true, null), (creation.IsCanceled, lamp.asset));
    }

    [Fact]
    public void AListFindsByPartOrWholeNameAndOtherwiseGivesItsDefault()
    {
        AllowErrors();
        var list = new AssetsList<SceneObject>([null, new("gold_coin_big"), new("coin")], new("default"));
        // The null entry must not break the search. Empty text and the index one past the end both
        // give the default.
        SceneObject?[] found = [list.GetAsset("Coin", pContain: true), list.GetAsset("COIN"), list.GetAsset("", pContain: true), list[3]];
        Assert.Equal(["gold_coin_big", "coin", "default", "default"], found.Select(static entry => entry!.Name));
        Assert.Equal((2, -1), (list.GetAssetIndex("coin"), list.GetAssetIndex("COIN")));
    }
}
