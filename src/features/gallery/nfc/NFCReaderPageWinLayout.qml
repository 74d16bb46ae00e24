import Quorvel.Features.Gallery

NFCReaderPageLayout {}
