/*
 * The toggle keeps no flag: it reads as on while the field, passed by ref to ShowContainer, is
 * set.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    private DeliveryChampOptions? m_deliveryChampOptions;

    [Category(DeliveryChampOptions.Category), DisplayName("Toggle DeliveryChamp")]
    public bool ToggleDeliveryChamp
    {
        get => m_deliveryChampOptions != null;
        set => ShowContainer(ref m_deliveryChampOptions, value);
    }
}
