/*
 * Puts the test store's card for one sample product over a home picture, without awaiting the
 * answer.
 */
using Desktop.Store;

namespace Stages;

[Stages]
public static class StoreStages
{
    /// <summary>The store asks for money.</summary>
    public static Stage Card => new(() =>
    {
        Scenes.Active.Add(Ui.Screen("Game").With([new Image("bg-home") { Covers = true }]));
        TestStoreCard.Ask(new("kit_cook", "Cook's Kit", 4.99m, "USD", "$4.99")).Forget();
    });
}
